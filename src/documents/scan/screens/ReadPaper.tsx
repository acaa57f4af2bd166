/*
 * Shows what came of reading one paper and offers the ways on from it. ReadPaper prints where the
 * draft came from and any failure, then hands a draft to Draft, or offers the purchase form when
 * there is none. Draft holds the user's answers in local state and works out the corrected draft,
 * the next question and the target again on each render, so the buttons follow the answers. The
 * ways into a form appear once no question is left or the questions were skipped. The code itself
 * saves nothing; callbacks from the props carry the draft onward.
 */
import { useState } from 'react'
import { tr, trf } from '#/i18n/tr'
import { Words } from '#/ui/Words'
import { Btn } from '#/ui/doc/Btn'
import { Card } from '#/ui/doc/Card'
import type { ExpensePrefill } from '#/documents/purchases/expenses/rules/expensePrefill'
import type { DocScan } from '../client'
import { FieldNotesCards } from '../parts/FieldNotesCards'
import { ScanQuestionCard } from '../parts/ScanQuestionCard'
import { ScanResult } from '../parts/ScanResult'
import { expensePrefillOf } from '../rules/expensePrefillOf'
import {
  applyAnswers,
  cardQuestions,
  nextQuestion,
  NO_ANSWERS,
  routeOf,
  type ScanAnswers,
} from '../rules/questions'
import { draftOf } from '../rules/oneLineDraft'
import type { ScanDraftV2, ScannedPaper } from '../rules/scanDraft'

interface ReadPaperProps {
  scan: DocScan
  /**
   * Null leaves out the line about who read the paper; useDocScan sets it so for a scan opened
   * from the recent ones.
   */
  readBy: 'device' | 'server' | null
  onBill: (paper: ScannedPaper) => void
  /**
   * The scan id travels beside the prefill, because the prefill is built from the draft alone. It
   * is undefined when the scan has no id.
   */
  onExpense: (expense: ExpensePrefill, scanId: string | undefined) => void
  onDiscard: () => void
  /** Back to the start; what was read stays among the recent papers. */
  onAnother: () => void
  /** The purchase form, where nothing could be read. */
  onManual: () => void
}

/** A paper that was read: its questions first, then the way into the form that saves it. */
export function ReadPaper({ scan, readBy, onDiscard, onManual, ...ways }: ReadPaperProps) {
  const { sourceName, provider, failureReason, fieldNotes } = scan
  // The draft and failureReason are tested apart, so a scan with both shows the failure and the
  // draft together. A scan without a draft gets the button to the purchase form, and the three
  // callbacks gathered in ways go unused.
  const draft = draftOf(scan)
  return (
    <>
      <Card gap={4}>
        <Words>{tr('DRAFT — NOTHING SAVED YET')}</Words>
        <Words>
          {trf('Read from {0} by {1}. The document was not kept.', sourceName, provider)}
        </Words>
        {readBy && (
          <Words tone="quiet">
            {readBy === 'device' ? tr('Read on this phone') : tr('Read by the server')}
          </Words>
        )}
      </Card>
      {failureReason ? (
        <Card>
          <Words tone="danger">{tr(failureReason)}</Words>
        </Card>
      ) : null}
      {draft ? (
        <Draft draft={draft} id={scan.id} {...ways} />
      ) : (
        <Btn label={tr('Open the purchase bill form')} onPress={onManual} />
      )}
      {fieldNotes && <FieldNotesCards notes={fieldNotes} />}
      <Btn kind="ghost" label={tr('Discard & scan another')} onPress={onDiscard} />
    </>
  )
}

/**
 * Picking the callbacks out of ReadPaperProps keeps both signatures in step when one of them
 * changes.
 */
interface DraftProps extends Pick<ReadPaperProps, 'onBill' | 'onExpense' | 'onAnother'> {
  draft: ScanDraftV2
  id: string | undefined
}

/**
 * Asks its questions one at a time and picks the buttons by the target: 'close' ends the paper,
 * 'purchaseBill' and 'expense' lead to their forms, and 'ask' needs a yes first. The bill form can
 * also be chosen over the expense form.
 */
function Draft({ draft, id, onBill, onExpense, onAnother }: DraftProps) {
  // Only the answers are stored. Whatever depends on them is derived below, so it cannot fall out
  // of step with them.
  const [answers, setAnswers] = useState<ScanAnswers>(NO_ANSWERS)
  // Hides the questions still open but keeps the answers already given, which stay applied to the
  // draft.
  const [skipsAll, setSkipsAll] = useState(false)
  // Matters only while the target is 'ask': after "Not now" the request and its two buttons go,
  // and the result stays on screen.
  const [isDeclined, setDeclined] = useState(false)
  // Starts from the untouched draft each time, so a changed answer replaces the earlier one and
  // does not pile up on top of it.
  const applied = applyAnswers(draft, answers)
  // Takes the draft as it was read, not the applied one, together with the answers so far. Null
  // means that no question is left, and skipping all of them is made to look the same.
  const question = skipsAll ? null : nextQuestion(draft, answers)
  // Unlike the question, the route is judged on the applied draft, so an answer can change where
  // the paper leads.
  const target = routeOf(applied, answers.what)
  // Copies the map, since React would not notice a change inside the old one. A skipped line is
  // stored as null and not left out, so it still counts in pack.size: with "what" answered and one
  // line skipped, the card shows step 1 + 1 + 1 = 3.
  const answerPack = (at: number, pieces: string | null) =>
    setAnswers((now) => ({ ...now, pack: new Map(now.pack).set(at, pieces) }))
  // Hands over the applied draft, so the answers given here reach the bill form.
  const toBill = () => onBill({ id, draft: applied })
  // Tested before anything else is drawn, so this answer also ends any pack questions still open.
  if (target === 'close') {
    return (
      <>
        <Card gap={4}>
          <Words>{tr('Okay — nothing was added.')}</Words>
          <Words tone="quiet">{tr('Nothing from this paper was saved.')}</Words>
        </Card>
        <Btn label={tr('Scan another')} onPress={onAnother} />
      </>
    )
  }
  // A question and the ways into a form exclude each other, since each group of buttons waits for
  // question to be null. The card's single skip works only for a question about a line; one with a
  // null lineIndex has to be answered or skipped with all the others.
  return (
    <>
      {question && (
        <ScanQuestionCard
          draft={draft}
          question={question}
          step={(answers.what ? 1 : 0) + answers.pack.size + 1}
          of={cardQuestions(draft).length}
          onWhat={(what) => setAnswers((now) => ({ ...now, what }))}
          onPack={answerPack}
          onSkip={() => question.lineIndex !== null && answerPack(question.lineIndex, null)}
          onSkipAll={() => setSkipsAll(true)}
        />
      )}
      <ScanResult
        draft={applied}
        asksForBill={target === 'ask' && !isDeclined && question === null}
      />
      {question === null && target === 'purchaseBill' && (
        <Btn label={tr('Review & Edit →')} onPress={toBill} />
      )}
      {question === null && target === 'expense' && (
        <>
          <Btn
            label={tr('Open the expense form')}
            onPress={() => onExpense(expensePrefillOf(applied), id)}
          />
          <Btn kind="ghost" label={tr('Make a purchase bill instead')} onPress={toBill} />
        </>
      )}
      {question === null && target === 'ask' && !isDeclined && (
        <>
          <Btn label={tr('Yes, make a purchase bill')} onPress={toBill} />
          <Btn kind="ghost" label={tr('Not now')} onPress={() => setDeclined(true)} />
        </>
      )}
    </>
  )
}
