import { WhenLoaded } from "../../../design/loading/WhenLoaded";
import { useTranslation } from "../../../foundation/texts/texts";
import { BelowBar, LeagueNavigationBar } from "./LeagueNavigationBar";
import { LeagueView } from "./LeagueView";
import { useLeagueSelector } from "./useLeagueSelector";

/** A league's page once it is known which league it is, and until then the way back. */
export function PickemSportStickyTabs({ league }: { league: string | undefined }) {
  const { t } = useTranslation("betslip_pickem");
  const { selectedLeague, showLeagueSelector, leagues, error, retry } = useLeagueSelector(league);
  if (selectedLeague) return <LeagueView selectedLeague={selectedLeague} showLeagueSelector={showLeagueSelector} />;
  return (
    <>
      <LeagueNavigationBar hasBackground />
      <BelowBar>
        <WhenLoaded
          query={{ data: error ? undefined : leagues, error }}
          retry={retry}
          isEmpty={() => true}
          empty={t("no_projection_available")}
        >
          {() => null}
        </WhenLoaded>
      </BelowBar>
    </>
  );
}
