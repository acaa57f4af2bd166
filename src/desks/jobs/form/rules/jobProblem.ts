import type { Values } from '#/desks/kit/rules/form'
import { tr, trf } from '#/i18n/tr'
import { garageExtrasBody } from '../../garage/rules/garageExtras'
import { labourExtrasBody } from '../../garage/rules/labourExtras'
import { eventBody } from '../../kinds/rules/event'
import { materialsBody } from '../../kinds/rules/materials'
import { printBody } from '../../kinds/rules/print'
import { tailorBody } from '../../kinds/rules/tailor'
import type { JobBoxes } from '../../rules/jobBoxes'
import type { JobFields } from './fields'
import { linesOfParts } from './jobParts'
import { MEASURE_PROBLEMS, recordOfRows } from './measurements'

interface Problem {
  title: string
  text: string
}

interface Facts {
  boxes: JobBoxes
  /** What the trade calls the thing that is handed in. */
  itemWord: string
  /** What it calls the box for the work. */
  problemWord: string
  /** The shop takes several kinds of jobs, and this one is of none yet. */
  needsKind: boolean
  /** Why a box cannot be read, translated. */
  unread: (name: 'estimatePaise' | 'kmReading' | 'warrantyDays') => string | undefined
}

const problem = (title: string, text: string | null | undefined): Problem | null =>
  text ? { title, text } : null

const translated = (text: string | null): string | null => text && tr(text)

/** The first thing that stops a job from being saved. */
export function jobProblem(values: Values<JobFields>, facts: Facts): Problem | null {
  const { boxes, itemWord, problemWord, needsKind, unread } = facts
  const { garage, labour, measurements, tailor, event, print, materials, parts } = values
  const promised = values.dueDate ?? ''
  const details = (text: string | null | undefined) => problem(tr('Check the details'), text)
  const measured = measurements && recordOfRows(measurements).problem
  const lines = parts && linesOfParts(parts)
  /** Nothing is handed in for a wedding, and nothing is wrong with it: its boxes are found by their names. */
  const empty = (label: string, text: string) =>
    boxes.isEvent ? trf('Fill in “{0}”.', label) : text
  return (
    (!values.customer && problem(tr('Choose a customer'), tr('A job order is for a customer.'))) ||
    (!values.itemName &&
      problem(
        trf('Say what was handed in: {0}', itemWord),
        empty(itemWord, tr('Write what the customer left with you.')),
      )) ||
    (!values.problem &&
      problem(
        tr('Say what needs doing'),
        empty(problemWord, tr('Write the problem or the work to be done.')),
      )) ||
    problem(tr('Check the estimate'), unread('estimatePaise')) ||
    (boxes.isGarage && problem(tr('Check the km reading'), unread('kmReading'))) ||
    (boxes.isRepair && details(unread('warrantyDays'))) ||
    (boxes.isGarage && garage && details(garageExtrasBody(garage).problem)) ||
    (needsKind &&
      problem(
        tr('Choose the kind'),
        tr('Say whether this is a tailoring order or an event booking.'),
      )) ||
    (boxes.isTailoring && tailor && details(translated(tailorBody(tailor, promised).problem))) ||
    (boxes.isEvent && event && details(translated(eventBody(event, promised).problem))) ||
    (boxes.isPrint && print && details(translated(printBody(print).problem))) ||
    (boxes.isTailoring &&
      measured &&
      problem(tr('Check the measurements'), tr(MEASURE_PROBLEMS[measured]))) ||
    (lines && !lines.ok && problem(tr('Check the items'), lines.error)) ||
    (boxes.isGarage &&
      labour &&
      problem(tr('Check the labour boxes'), labourExtrasBody(labour).problem)) ||
    (boxes.usesMaterials &&
      materials &&
      problem(tr('Check the paper and ink'), translated(materialsBody(materials).problem))) ||
    null
  )
}
