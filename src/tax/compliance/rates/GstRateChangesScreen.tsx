/*
 * Lists the GST rate notices of the shop and lets each be marked as seen. The list itself comes
 * from the shared kept copy; the effect only asks for a fresher one and tracks whether the answer
 * is still awaited. That flag decides between loading rows and a request to connect while there is
 * no list at all. Marking goes through seeRateNotice, and a failure is shown above the cards.
 */
import { useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { tr } from '#/i18n/tr'
import { useConnection } from '#/store/useConnection'
import { Foot } from '#/ui/compact/Foot'
import { LoadingRows } from '#/ui/compact/LoadingRows'
import { Note } from '#/ui/compact/Note'
import { Screen } from '#/ui/compact/Screen'
import { ErrorNote } from '#/ui/form/ErrorNote'
import { RateNoticeCard } from './RateNoticeCard'
import { rateNotices, seeRateNotice } from './rateNotices'

interface GstRateChangesScreenProps {
  /** The notice to begin with. */
  id?: string | undefined
  onBack: () => void
}

/** Which goods get another GST rate, and from when. */
export function GstRateChangesScreen({ id, onBack }: GstRateChangesScreenProps) {
  const { online } = useConnection()
  const list = rateNotices.useCopy()
  // Starts as true because the first render comes before the effect: otherwise the request to
  // connect would flash up before anything was asked.
  const [isAsking, setAsking] = useState(true)
  // The id of the notice being marked, so that only its card shows as busy.
  const [seeing, setSeeing] = useState<string | null>(null)
  const [problem, setProblem] = useState('')

  // Runs again when the connection comes or goes. Online it asks for a fresh list; offline it
  // settles for the copy that is kept.
  useEffect(() => {
    // Belongs to this one run of the effect. An answer that arrives after the connection changed
    // or the screen closed then no longer ends the waiting of a later run.
    let isHere = true
    setAsking(true)
    // The list below has asked already: this waits for the same answer.
    const answer = online ? rateNotices.freshen() : rateNotices.kept()
    // Using finally ends the waiting after a failure too, so the loading rows cannot stay for
    // good.
    void answer.finally(() => isHere && setAsking(false))
    return () => {
      isHere = false
    }
  }, [online])

  // Nothing of the answer is stored here: a card learns that it was seen from the seenAt of its
  // notice in the list.
  async function see(notice: string): Promise<void> {
    setSeeing(notice)
    setProblem('')
    try {
      await seeRateNotice(notice)
    } catch {
      // The error is caught here, so the line that ends the busy state is reached after a failure
      // too and the button can be pressed again.
      setProblem(tr('Could not mark it seen. Try again when online.'))
    }
    setSeeing(null)
  }

  // Sorting works in place, so it is done on a copy and leaves the shared list alone. Only the
  // notice with the given id moves: with id "b", a list a, b, c becomes b, a, c. The others
  // compare as 0 and keep their order, as does the whole list when there is no id.
  const notices = [...(list ?? [])].sort((a, b) => Number(b.id === id) - Number(a.id === id))
  // The length is tested because every() is true for an empty list, which would then be headed as
  // a correction. One notice of another kind among them is enough for the general title and the
  // text about the government's change.
  const isCorrection = notices.length > 0 && notices.every(({ reason }) => reason === 'correction')
  return (
    <Screen
      title={isCorrection ? tr('GST rate corrected') : tr('GST rate changes')}
      onBack={onBack}
      online={online}
    >
      <View style={styles.list}>
        {!isCorrection && (
          <Foot>
            {tr(
              'The government changed the GST rate on these items. Every bill from the first day charges the new rate, even with no internet.',
            )}
          </Foot>
        )}
        <ErrorNote message={problem} />
        {list && !online && (
          <Note>{tr('Shown as last read — connect to check for new ones.')}</Note>
        )}
        {!list &&
          (isAsking ? (
            <LoadingRows />
          ) : (
            <Note>{tr('Connect once to read GST rate changes.')}</Note>
          ))}
        {list?.length === 0 && <Note>{tr('No GST rate changes for your items.')}</Note>}
        {notices.map((notice) => (
          <RateNoticeCard
            key={notice.id}
            notice={notice}
            busy={seeing === notice.id}
            onSeen={() => void see(notice.id)}
          />
        ))}
      </View>
    </Screen>
  )
}

const styles = StyleSheet.create({ list: { gap: 12 } })
