import { useRef, useState } from 'react'
import { tr, trf } from '#/i18n/tr'
import { ApiError, codeOf } from '#/net/errors'
import { isUnanswered } from '#/net/refusals'
import { syncNow } from '#/store/sync/syncNow'
import { whyFailed } from '#/ui/compact/whyFailed'
import {
  commitImport,
  type ImportCheck,
  type ImportMapping,
  type ImportPreview,
  setImportMapping,
  startImport,
} from './client'
import { pickSpreadsheet } from './pickSpreadsheet'
import { type ImportEntity, importFieldName } from './rules/importFields'
import { openingNote, withNextField } from './rules/importSteps'
import { type LeftOut, withRows } from './rules/leftOut'
import { type RateAnswers, type RateReview, reviewHasNews } from './rules/rateReview'

type Step = 'reading' | 'checking' | 'importing'

/** What the last import did. */
interface ImportDone {
  message: string
  leftOut: readonly LeftOut[]
  columns: readonly string[]
  review: RateReview | null
}

/** The sentence for a step that failed. */
function problemOf(error: unknown, step: Step): string {
  if (step === 'importing' && isUnanswered(error)) {
    return tr(
      'The answer got lost, so this is not confirmed yet. Press again: that is safe, nothing comes in twice.',
    )
  }
  const twice = error instanceof ApiError && codeOf(error.details) === 'FIELD_TWICE'
  return twice
    ? trf(
        'Two columns are "{0}". Set one of them to Skip.',
        importFieldName(String(error.details?.['field'])),
      )
    : whyFailed(error, tr('bring in this list'))
}

/**
 * A file on its way into the shop's books on the server. It belongs to the screen and not to the tab that
 * shows it: whoever looks something up, or loses the connection, finds the columns as they were.
 */
export function useImport() {
  const [entity, setEntity] = useState<ImportEntity>('products')
  const [preview, setPreview] = useState<ImportPreview | null>(null)
  const [mapping, setMapping] = useState<ImportMapping>({})
  const [check, setCheck] = useState<ImportCheck | null>(null)
  const [answers, setAnswers] = useState<RateAnswers>({})
  const given = useRef(answers)
  /** Nothing until the shop has said it. */
  const [hasTax, setHasTax] = useState<boolean>()
  /** Of rows that have no HSN code of their own, as typed. */
  const [defaultHsn, setDefaultHsn] = useState('')
  const [step, setStep] = useState<Step | null>(null)
  const [problem, setProblem] = useState('')
  const [done, setDone] = useState<ImportDone | null>(null)
  const [importCount, setImportCount] = useState(0)
  /** What stands on the screen now: an answer to another file, or other columns, says nothing of it. */
  const shown = useRef<object>(mapping)
  const isRunning = useRef(false)

  function show(next: ImportMapping): void {
    shown.current = next
    setMapping(next)
    setCheck(null)
  }

  function setGiven(next: RateAnswers): void {
    given.current = next
    setAnswers(next)
  }

  async function run(now: Step, work: () => Promise<void>): Promise<void> {
    if (isRunning.current) return
    isRunning.current = true
    setStep(now)
    setProblem('')
    try {
      await work()
    } catch (error) {
      // Its rows are no longer those that were checked, and the screen offers to check them again.
      if (error instanceof ApiError && codeOf(error.details) === 'ROWS_CHANGED') setCheck(null)
      setProblem(problemOf(error, now))
    } finally {
      isRunning.current = false
      setStep(null)
    }
  }

  const pick = () =>
    run('reading', async () => {
      const file = await pickSpreadsheet()
      if (!file) return
      setDone(null)
      const read = await startImport(entity, file)
      setPreview(read)
      setGiven({})
      setHasTax(undefined)
      setDefaultHsn('')
      show(read.suggestedMapping)
    })

  function startOver(): void {
    setPreview(null)
    setGiven({})
    setProblem('')
    setDefaultHsn('')
    show({})
  }

  const checkRows = (hasTaxInPrices = hasTax) =>
    run('checking', async () => {
      if (!preview) return
      let checked, rateAnswers
      // The next question may be answered while this one is on its way.
      do {
        rateAnswers = given.current
        checked = await setImportMapping(preview.id, mapping, {
          hasTaxInPrices,
          defaultHsn: defaultHsn.trim(),
          rateAnswers,
        })
      } while (rateAnswers !== given.current)
      setHasTax(hasTaxInPrices)
      if (shown.current === mapping) setCheck(checked)
    })

  const bringIn = (skipInvalid: boolean) =>
    run('importing', async () => {
      if (!preview) return
      const result = await commitImport(preview.id, { skipInvalid, rateAnswers: answers })
      const { createdCount, openingStockCount, skippedCount, errors, rateReview } = result
      const named = preview.entity === 'products' ? tr('items') : tr('parties')
      setDone({
        message:
          trf('{0} {1} brought in. They reach this phone on the next sync.', createdCount, named) +
          openingNote(openingStockCount),
        leftOut: skipInvalid && skippedCount > 0 ? withRows(errors, check?.leftOut) : [],
        columns: preview.columns,
        review: reviewHasNews(rateReview) ? rateReview : null,
      })
      setImportCount((count) => count + 1)
      if (shown.current === mapping) startOver()
      void syncNow()
    })

  return {
    entity,
    setEntity,
    preview,
    mapping,
    check,
    answers,
    step,
    problem,
    done,
    importCount,
    pick,
    startOver,
    checkRows,
    bringIn,
    defaultHsn,
    changeHsn: (typed: string) => {
      setDefaultHsn(typed)
      // What was checked was checked with the code before.
      show({ ...mapping })
    },
    changeField: (column: string) =>
      preview && show(withNextField(mapping, column, preview.mappableFields)),
    /** Rows without a rate of their own are good once their question is answered. */
    answer: (code: string, variant: string) => {
      setGiven({ ...given.current, [code]: variant })
      void checkRows()
    },
  }
}

export type ImportWork = ReturnType<typeof useImport>
