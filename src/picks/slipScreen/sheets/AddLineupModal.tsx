import { useState } from "react";
import { WhenLoaded } from "../../../design/loading/WhenLoaded";
import { Box } from "../../../design/primitives/Box";
import { Button } from "../../../design/primitives/Button";
import { LineSeparator } from "../../../design/screen/LineSeparator";
import type { SheetProps } from "../../../design/sheets/appSheet";
import { ScrollableModal } from "../../../design/sheets/Modal";
import { common } from "../../../design/tokens/common";
import { toList, toQuery, useLastKnown } from "../../../foundation/graphql/queries";
import { t } from "../../../foundation/texts/texts";
import { type EventV2, eventUtils } from "../../events/events";
import { type PickInfoFragment, useEventsInfoQuery } from "../../graphql/documents";
import { useUpdatePlayerStoreWithNewData } from "../../liveProjections/liveProjections";
import { PlayerRow } from "../../players/PlayerRow";
import { PlayerRowSkeleton, RemoveButton } from "../../players/PlayerRowParts";
import { PlayerRowPickButtons } from "../../players/PlayerRowPickButtons";
import { mapPicksToBetSlipPick } from "../../slip/lineups";
import { isSamePick, type Refferer } from "../../slip/picks";
import { useCopyLineup } from "../../slip/useCopyLineup";

type Params = { lineup: PickInfoFragment[]; refferer?: Refferer };

type RowProps = {
  pick: PickInfoFragment;
  event: EventV2 | undefined;
  remove: () => void;
  change: (pick: PickInfoFragment) => void;
};

const PickRow = ({ pick, event, remove, change }: RowProps) => (
  <PlayerRow
    presentation="sheet"
    player={{ ...pick.player, team: eventUtils.getTeamById(event, pick.teamId), projections: [pick.projection] }}
    projection={pick.projection}
    event={event}
  >
    <PlayerRowPickButtons
      playerProjection={pick}
      allowedOutcomes={pick.projection.allowedOptions}
      selection={pick.outcome}
      onSelection={(outcome) => change({ ...pick, outcome })}
      onRemove={remove}
      backgroundColor="gray5"
    />
    <RemoveButton player={pick.player} onRemove={remove} />
  </PlayerRow>
);

/** Keeps the user's changes of the lineup, until the sheet opens with another one. */
function useEditedPicks(params: Params) {
  const [edited, setEdited] = useState({ params, picks: params.lineup });
  if (edited.params !== params) setEdited({ params, picks: params.lineup });
  return [edited.picks, (picks: PickInfoFragment[]) => setEdited({ params, picks })] as const;
}

export default function AddLineupModal({ modalRef, params }: SheetProps<Params>) {
  const [picks, setPicks] = useEditedPicks(params);
  const ids = params.lineup.map(({ eventId }) => eventId);
  const response = useEventsInfoQuery({ variables: { ids } });
  const [result] = response;
  const query = toQuery(response);
  const events = useLastKnown(toList(result, result.data?.getEventsByIdsV2), ids.join());
  useUpdatePlayerStoreWithNewData(events);
  const copyLineup = useCopyLineup();
  const close = () => modalRef.current?.close();

  const remove = (pick: PickInfoFragment) => {
    if (picks.length === 1) close();
    else setPicks(picks.filter((existing) => existing !== pick));
  };
  const change = (pick: PickInfoFragment) =>
    setPicks(picks.map((existing) => (isSamePick(existing, pick) ? pick : existing)));
  const add = () => {
    if (events) copyLineup(mapPicksToBetSlipPick(picks, events), params.refferer);
    close();
  };
  return (
    <ScrollableModal
      id="addLineup"
      aria-label={t("lineup_update_modal:add_lineup")}
      sheetRef={modalRef}
      footer={
        <Box padding="s16" gap="s12">
          <Button
            hierarchy="primary"
            label={t("lineup_update_modal:add_lineup")}
            loading={query.isFetching}
            disabled={!events?.length}
            onPress={add}
          />
          <Button variant="light" label={t("common:cancel")} onPress={close} />
        </Box>
      }
    >
      <Box paddingHorizontal="s16">
        <WhenLoaded
          query={{ ...query, data: events }}
          waiting={picks.map(({ player }) => (
            <Box key={player.id}>
              <PlayerRowSkeleton />
              <LineSeparator style={common.separator} />
            </Box>
          ))}
          isEmpty={({ length }) => length === 0}
          empty={t("lineup_update_modal:lineup_unavailable_info")}
        >
          {(known) => (
            <>
              {picks.map((pick) => (
                <PickRow
                  key={`${pick.eventId} ${pick.player.id}`}
                  pick={pick}
                  event={known.find(({ id }) => id === pick.eventId)}
                  remove={() => remove(pick)}
                  change={change}
                />
              ))}
              <LineSeparator style={common.hairlineHeight} />
            </>
          )}
        </WhenLoaded>
      </Box>
    </ScrollableModal>
  );
}
