import type { GallerySections } from "../../design/gallery/sections";
import { loadLater } from "../../foundation/loadLater";

/** What the folders above the design show in the gallery. */
export const areaSections: GallerySections = {
  products: loadLater(() => import("../../frame/gallery/ProductSection")),
  support: loadLater(() => import("../../frame/gallery/SupportSection")),
  scoreBoards: loadLater(() => import("../../sports/gallery/ScoreBoardSection")),
  scoreBoardList: loadLater(() => import("../../sports/gallery/ScoreBoardListSection")),
  playerImages: loadLater(() => import("../../sports/gallery/PlayerImageSection")),
  playerList: loadLater(() => import("../../sports/gallery/PlayerListSection")),
  shirts: loadLater(() => import("../../sports/gallery/ShirtSection")),
  lines: loadLater(() => import("../../picks/gallery/LinesSection")),
  playerRows: loadLater(() => import("../../picks/gallery/PlayerRowSection")),
  playerTiles: loadLater(() => import("../../picks/gallery/PlayerTileSection")),
  pickBar: loadLater(() => import("../../picks/gallery/PickBarSection")),
  favorites: loadLater(() => import("../../picks/gallery/FavoritesSection")),
  scoring: loadLater(() => import("../../picks/gallery/ScoringSection")),
  entryPicks: loadLater(() => import("../../picks/gallery/EntryPicksSection")),
  submission: loadLater(() => import("../../picks/submission/SubmissionSection")),
  cancellation: loadLater(() => import("../../picks/cancelling/CancellationSection")),
  slipSheets: loadLater(() => import("../../picks/gallery/SlipSheetsSection")),
  leagues: loadLater(() => import("../../sports/gallery/LeagueSection")),
  logos: loadLater(() => import("../../sports/gallery/LogoSection")),
  markets: loadLater(() => import("../../sportsbook/gallery/MarketsSection")),
  eventHeaders: loadLater(() => import("../../sportsbook/gallery/EventHeadersSection")),
  eventMarkets: loadLater(() => import("../../sportsbook/gallery/EventMarketsSection")),
  events: loadLater(() => import("../../sportsbook/gallery/EventsSection")),
  marketLayouts: loadLater(() => import("../../sportsbook/gallery/MarketLayoutsSection")),
  microMarkets: loadLater(() => import("../../sportsbook/gallery/MicroMarketSection")),
  responsibleGaming: loadLater(() => import("../../responsible-gaming/gallery/FooterSection")),
  promotions: loadLater(() => import("../../promotions/gallery/PromotionSection")),
  wallet: loadLater(() => import("../../wallet/gallery/WalletSection")),
};
