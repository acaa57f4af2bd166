/*
 * Picks the card that fits a prepared action and ties its buttons to the talk. What a card reports
 * is patched into its entry, while the shared draft names the entry that the next question is
 * about. The two must move together: an edit goes to both, and saving or declining ends the draft
 * as well as the entry. Cards share one memory per entry through InCard, and a warning about a
 * repeated save stands above them.
 */
import { InCard } from '#/assistant/actions/parts/CardMemory'
import { MoneyCard } from '#/assistant/actions/money/MoneyCard'
import { DocCard } from '#/assistant/actions/records/DocCard'
import { DraftCard } from '#/assistant/actions/records/DraftCard'
import { RiskCard } from '#/assistant/actions/records/RiskCard'
import { TradeCard } from '#/assistant/actions/trade/TradeCard'
import {
  isDocAction,
  isDraftAction,
  isMoneyAction,
  isRiskAction,
  isTradeAction,
} from '#/assistant/rules/cardOf'
import type { GuideReply } from '#/assistant/rules/guideReply'
import type { SaveResult } from '#/trade/rules/guide/guideSave'
import type { PreparedAction } from '#/assistant/rules/preparedAction'
import { TRADE_TASKS } from '#/assistant/rules/tradeTasks'
import type { Route } from '#/shell/areas'
import { go } from '../flow/go'
import { routeOfMade } from '../flow/openMade'
import { prefilledRoute } from '../flow/prefilledRoute'
import { type GuideEntry, useGuideState, useTalk } from '../GuideTalk'
import { SavedBefore } from './SavedBefore'

interface ConfirmCardProps {
  entry: GuideEntry
  reply: GuideReply
  prepared: PreparedAction
}

export function ConfirmCard(props: ConfirmCardProps) {
  return (
    <InCard value={props.entry.card}>
      <SavedBefore {...props} />
      <Card {...props} />
    </InCard>
  )
}

/** What a card asks of the guide. A card that is done with is no longer what the next question is about. */
function useCardActions({ entry: { id }, reply }: ConfirmCardProps) {
  const talk = useTalk()
  const closeDraft = () => {
    // The draft may already belong to a newer question; an older card that is finished must not
    // clear that one.
    if (talk.state.draft?.entryId === id) talk.set({ draft: null })
  }
  return {
    onSaved: (saved: SaveResult) => {
      // savedAt is what SavedBefore measures from when it looks for the same work saved lately.
      talk.patch(id, { saved, savedAt: Date.now(), finished: true })
      closeDraft()
    },
    onDecline: () => {
      talk.patch(id, { declined: true, finished: true })
      closeDraft()
    },
    onOpen: (route: Route) =>
      go(talk, route, () => {
        // Handed to go as a callback, so the entry is not finished and the draft stays until go
        // calls it.
        talk.patch(id, { finished: true })
        closeDraft()
      }),
    openForm: async (asItStands: PreparedAction) => {
      // Without a route nothing happens and the card stays as it is. Opening the form does not
      // finish the entry either.
      const route = await prefilledRoute(asItStands)
      if (route) go(talk, route)
    },
    /** What was put right on the card: the next question goes on from there. */
    onEdit: (prepared: PreparedAction) => {
      // The rest of the reply is kept and only prepared is swapped, so the card and the repeat
      // check both work with the edited values.
      talk.patch(id, { reply: { ...reply, prepared } })
      if (talk.state.draft?.entryId === id) talk.set({ draft: { entryId: id, prepared } })
    },
  }
}

function Card(props: ConfirmCardProps) {
  const { entry, reply, prepared } = props
  const talk = useTalk()
  const draft = useGuideState('draft')
  const { onSaved, onDecline, onOpen, onEdit, openForm } = useCardActions(props)
  const { saved, declined = false, replaced = false } = entry
  const common = { saved, declined, onSaved, onDecline }
  // Say entry 7 holds the draft: it is open. When the draft passes to entry 8, entry 7 stays open
  // only if it waited and was not replaced.
  const isOpen = draft?.entryId === entry.id || (entry.waited === true && !replaced)
  const open = { ...common, say: reply.say, open: isOpen }

  if (isDraftAction(prepared)) {
    const takePrice = (sellingPricePaise: number) => {
      if (prepared.action !== 'edit_item') return
      // A price that was taken settles the doubt about it, so its check goes; checks on other
      // fields remain.
      const checks = prepared.checks.filter(({ field }) => field !== 'price')
      onEdit({ ...prepared, checks, changes: { ...prepared.changes, sellingPricePaise } })
    }
    return (
      <DraftCard
        {...open}
        p={prepared}
        onEdit={onEdit}
        onSuggest={takePrice}
        onOpenForm={(asItStands) => void openForm(asItStands)}
      />
    )
  }
  // This card gets replaced itself instead of say and open, so it is not closed when the draft
  // moves on.
  if (isMoneyAction(prepared)) {
    return (
      <MoneyCard
        {...common}
        replaced={replaced}
        p={prepared}
        onOpenForm={(asItStands) => void openForm(asItStands)}
        onOpenDoc={(made) => void routeOfMade(made).then((route) => go(talk, route))}
      />
    )
  }
  if (isDocAction(prepared)) {
    return <DocCard {...open} p={prepared} onOpen={onOpen} />
  }
  if (isRiskAction(prepared)) {
    return <RiskCard {...open} p={prepared} onOpen={onOpen} />
  }
  // The last of the guards: past this line prepared has a task to look up, and an action of no
  // known kind draws nothing.
  if (!isTradeAction(prepared)) return null
  const { screen } = TRADE_TASKS[prepared.task]
  const { online } = talk.world
  const has = talk.screen(screen) !== undefined
  return <TradeCard {...open} p={prepared} has={has} online={online} onOpen={onOpen} />
}
