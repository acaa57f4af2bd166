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
  const { picks } = useGuideState()
  if (!reply.change) return null
  return (
    <InCard value={card}>
      <ChangeCard
        change={reply.change}
        pick={picks.get(id)}
        onCount={(count) => {
          // The card tells it after each drawing, and every change draws it again.
          const { choices } = talk.state
          if (choices?.entryId === id && choices.count === count) return
          talk.set({ choices: { entryId: id, count } })
        }}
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
