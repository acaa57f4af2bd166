import { useCallback } from 'react'
import { InCard } from '#/assistant/actions/parts/CardMemory'
import { ChangeCard } from '#/assistant/actions/settings/ChangeCard'
import type { GuideReply } from '#/assistant/rules/guideReply'
import { tr } from '#/i18n/tr'
import { goToScreen } from '../flow/go'
import { type GuideEntry, useGuideState, useTalk } from '../GuideTalk'

interface SettingCardProps {
  entry: GuideEntry
  reply: GuideReply
}

/** A setting that is changed right here, by a numbered choice. */
export function SettingCard({ entry: { id, card }, reply }: SettingCardProps) {
  const talk = useTalk()
  const picks = useGuideState('picks')
  // Always the same one: the card tells it again whenever this changes, and each time all cards are drawn anew.
  const onCount = useCallback(
    (count: number) => {
      // An older card may load later; a number that is said means the newest.
      if ((talk.state.choices?.entryId ?? id) <= id) talk.set({ choices: { entryId: id, count } })
    },
    [talk, id],
  )
  if (!reply.change) return null
  return (
    <InCard value={card}>
      <ChangeCard
        change={reply.change}
        pick={picks.get(id)}
        onCount={onCount}
        onDone={() => talk.patch(id, { finished: true })}
        onShow={(screenId, anchor) =>
          goToScreen(talk, screenId, () => {
            const say = tr('Fill this in first, then come back and ask again.')
            talk.set({ coach: { steps: [{ screenId, anchor, say }], index: 0, entryId: id } })
          })
        }
      />
    </InCard>
  )
}
