/*
 * Shows overdue bills with the interest run up on them, lets the rates be set, and points to Notes
 * once a draft is made. It loads the answer and owns the state that the parties share: the open
 * form, the done message and the draft flag. A change of rate goes through run, which books the
 * work, reports success and reloads, so the new interest comes from the server and is not worked
 * out here. A draft is booked further down, and only its success arrives here.
 */
import { useState } from 'react'
import { StyleSheet } from 'react-native'
import { formatPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { Btn } from '#/ui/compact/Btn'
import { Card } from '#/ui/compact/Card'
import { DoneNote } from '#/ui/compact/DoneNote'
import { Foot } from '#/ui/compact/Foot'
import { ErrorNote } from '#/ui/form/ErrorNote'
import { errorText, isForbidden } from '#/ui/form/failures'
import { Row } from '#/ui/form/Row'
import { useBooking } from '#/ui/page/useBooking'
import { useLoad } from '#/ui/page/useLoad'
import { getInterestOverdue, type InterestOverdue, setInterestDefault } from '../client'
import { BooksLoaded } from '../parts/BooksLoaded'
import { bookDay } from '../parts/bookDay'
import { InterestParty } from './InterestParty'
import { RateForm } from './RateForm'

interface InterestTabProps {
  /** Where a draft is looked at and issued. */
  onOpenNotes?: (() => void) | undefined
}

/** What customers owe for paying late, and the notes that charge it. */
export function InterestTab({ onOpenNotes }: InterestTabProps) {
  const load = useLoad(getInterestOverdue)
  // One booking serves all changes of rate. Its running value is the step key: 'rate' for the
  // shop's own rate, a contact id for a customer's.
  const { running, problem, clear, book } = useBooking({
    why: (error) =>
      isForbidden(error)
        ? tr('Your account cannot change this. Ask the owner or your accountant.')
        : errorText(error),
  })
  const [done, setDone] = useState('')
  // Kept apart from done: pressing the message away leaves the button to Notes standing, while the
  // next change of rate clears both.
  const [hasDraft, setHasDraft] = useState(false)
  const [open, setOpen] = useState<string | null>(null)

  /** @returns whether it was done */
  async function run(key: string, work: () => Promise<unknown>, success: string): Promise<boolean> {
    // The old message goes before the work starts, so a failure does not stand beside the success
    // of an earlier change.
    setDone('')
    setHasDraft(false)
    // Compared with null, not tested for truth, because the work may resolve to undefined or
    // another falsy value and still be done.
    const isDone = (await book(work, { step: key })) !== null
    if (isDone) {
      setDone(success)
      void load.reload()
    }
    // The reload is not awaited, so the caller can close its form before the new figures arrive.
    return isDone
  }

  return (
    <BooksLoaded
      load={load}
      rows={4}
      isEmpty={({ parties }) => parties.length === 0}
      empty={{
        title: tr('No overdue bills'),
        body: tr('Bills past their due date show here with the interest they have run up.'),
      }}
    >
      {(answer) => (
        <>
          <Summary
            key={answer.defaultRateBps}
            answer={answer}
            busy={running === 'rate'}
            onSave={(rate) => void run('rate', () => setInterestDefault(rate), tr('Rate saved.'))}
          />
          <DoneNote text={done} onPress={() => setDone('')} />
          <ErrorNote message={problem} />
          {hasDraft && onOpenNotes && (
            <Btn label={tr('Open Notes')} onPress={onOpenNotes} style={styles.card} />
          )}
          {answer.parties.map((party) => (
            <InterestParty
              key={party.contactId}
              party={party}
              running={running}
              open={open}
              onOpen={setOpen}
              onRun={run}
              onDrafted={(number) => {
                // The draft was booked by the bill's own hook and not through run, so this tab's
                // booking has to be cleared here, and the message and reload are set off by hand.
                clear()
                setDone(trf('Draft debit note made for {0}. Review and issue it in Notes.', number))
                setHasDraft(true)
                void load.reload()
              }}
            />
          ))}
        </>
      )}
    </BooksLoaded>
  )
}

interface SummaryProps {
  answer: InterestOverdue
  busy: boolean
  /**
   * Takes no null, unlike a customer's rate: there is no other rate for this one to fall back on.
   */
  onSave: (rateBps: number) => void
}

/**
 * Mounted under the default rate as its key. When a reload brings 1800 in place of 1200, React
 * builds the card anew and the rate field starts at 18; without the key it would keep the text
 * typed before.
 */
function Summary({ answer, busy, onSave }: SummaryProps) {
  const { totalOutstandingPaise, totalInterestPaise, asOf, defaultRateBps } = answer
  return (
    <Card style={styles.card}>
      <Row label={tr('Overdue and unpaid')} value={formatPaise(totalOutstandingPaise)} />
      <Row strong label={tr('Interest so far')} value={formatPaise(totalInterestPaise)} />
      <Foot>{trf('Simple interest from the due date, as on {0}.', bookDay(asOf))}</Foot>
      <Foot>
        {tr(
          'Interest is counted on what is still due on each bill (its GST included), from the day after its due date; a bill due today is not overdue yet. GST on the interest is added at the same rate as the bill when you bill it.',
        )}
      </Foot>
      <RateForm
        label={tr('YOUR RATE, % A YEAR')}
        rateBps={defaultRateBps}
        saveLabel={tr('Save rate')}
        mustChange
        busy={busy}
        onSave={onSave}
      />
    </Card>
  )
}

const styles = StyleSheet.create({ card: { marginBottom: 12 } })
