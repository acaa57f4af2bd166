/*
 * Prepares the card for a task at a trade desk, such as a new job, a room check-in, a table order
 * or a metal rate. The tradeTask function makes one Work per task; it gets a SaidTask from the
 * spoken words or rebuilds it from an open card, and build takes either. Build first sends some
 * requests elsewhere or refuses them, then finds the record, the party, the chosen plan, room or
 * table, and the lines. From what it could not find it makes the need list and a single question,
 * and proposes the card with both.
 */
import { inItemsUnit } from '#/assistant/rules/inItemsUnit'
import type { TradeTaskAction } from '#/assistant/rules/preparedAction'
import type { TradeTaskKey } from '#/assistant/rules/tradeTask'
import { TRADE_TASK_KEYS, TRADE_TASKS, taskFields } from '#/assistant/rules/tradeTasks'
import { answerName } from '../answerNames'
import {
  type Asked,
  cannot,
  drafting,
  itemMatch,
  type OpenFields,
  partyRef,
  propose,
  say,
  type Work,
} from '../Asked'
import { partyName } from '../figures/said'
import { itemNamed, partyNamed } from '../read/byName'
import { takeDays } from '../read/days'
import { isDoing } from '../read/leftOut'
import { fieldsIn, linesIn, type OpenLine, paiseIn, textIn } from '../read/openFields'
import { targetFor } from '../read/target'
import { wayTo } from '../ways'
import { isNumber, type Said } from '../words/said'
import { readTask, type SaidTask } from './readTask'

/** Those that act on a record which is there already; the others choose one with what they make. */
const ON_RECORD: readonly TradeTaskKey[] = [
  'job_status',
  'enrol_renew',
  'rental_return',
  'room_checkout',
]

/**
 * Under the first name stands what was said and later the label; under the second goes the id of
 * the one that was found.
 */
const CHOSEN: Readonly<Partial<Record<TradeTaskKey, readonly [name: string, id: string]>>> = {
  enrol_new: ['plan', 'planId'],
  room_checkin: ['room', 'roomId'],
  table_order: ['table', 'tableId'],
}

/** Without these the desk cannot do it. */
const NEEDED: Readonly<Partial<Record<TradeTaskKey, readonly string[]>>> = {
  job_new: ['item', 'problem'],
  job_status: ['status'],
  metal_rate: ['metal', 'purity', 'rate'],
  project_new: ['name', 'value'],
  lr_new: ['from', 'to', 'freight'],
}

/** A card sends them back as texts, and the desk counts with them. */
const COUNTS: readonly string[] = ['bags', 'guests', 'nights', 'packages', 'weight']

/**
 * Text that is no number comes back as undefined, so a required field counts as missing and NaN
 * does not reach the card.
 */
const countIn = (fields: OpenFields, name: string): number | undefined => {
  const said = textIn(fields, name)
  return said === undefined || Number.isNaN(Number(said)) ? undefined : Number(said)
}

/**
 * Takes just the fields that belong to the task and leaves out those without a value, since build
 * tells what is missing by looking for undefined. An unknown task becomes job_new.
 */
const wholeTask = (fields: OpenFields): SaidTask => {
  const task = TRADE_TASK_KEYS.find((key) => key === fields['task']) ?? 'job_new'
  const values = fieldsIn(fields, 'values')
  return {
    task,
    party: textIn(fields, 'party'),
    number: textIn(fields, 'number'),
    items: linesIn(fields),
    values: Object.fromEntries(
      taskFields(task).flatMap(({ key, isMoney }) => {
        // Money is read as paise and counts as numbers, so that "3" nights comes back as 3; all
        // else stays text.
        const read = isMoney ? paiseIn : COUNTS.includes(key) ? countIn : textIn
        const value = read(values, key)
        return value === undefined ? [] : [[key, value] as const]
      }),
    ),
  }
}

/**
 * Used both to match a line and to ask about it, so that the question is about the same list that
 * was searched.
 */
const listFor = ({ names }: Asked, task: TradeTaskKey) =>
  TRADE_TASKS[task].lines === 'service' ? names.services : names.items

function lineOf(asked: Asked, task: TradeTaskKey, { name, quantity, unit }: OpenLine) {
  const { one } = itemNamed(asked, name, listFor(asked, task))
  // "2 dal" is a dish, and not what the kitchen cooks it of.
  const match = task === 'table_order' && one?.item['notForSale'] === true ? null : one
  // Without a match, or when the unit cannot be told in the item's own, the quantity stays as it
  // was said. An empty one stays empty, and build then asks for the weight.
  return {
    quantity: (match && quantity && inItemsUnit(quantity, unit, match.item)) || quantity,
    spokenName: name,
    match: itemMatch(asked, match),
  }
}

/** With the plan, room or table that is meant, where the task chooses one. */
function withChosen(asked: Asked, { task, values, number }: SaidTask) {
  const chosen = CHOSEN[task]
  if (!chosen) return { values, found: null }
  const [name, id] = chosen
  const said = values[name]
  // "Ek lassi" is one of them, and not for table 1.
  const unsaid = TRADE_TASKS[task].lines ? (number ?? '') : number
  // A value given by name goes before a loose number: with room 203 among the values and 2 as the
  // number, 203 is looked up.
  const found = targetFor(asked, task, { number: said === undefined ? unsaid : String(said) })
  const { target } = found
  // The label replaces what was said and the id is put beside it. Without a target the values stay
  // as they were, and build adds 'choice' to the need.
  return { values: target ? { ...values, [name]: target.label, [id]: target.id } : values, found }
}

/** "Room 203, 24 se 26 december": whoever comes later is not checked in today. */
function comesLater({ said, today }: Asked): boolean {
  // It takes at least two days, the first of them after today. On the 20th, "24 se 26" comes
  // later; a single day, or a stay that starts today, goes on to the check-in card.
  const [first = today, ...others] = takeDays(said, today).days
  return others.length > 0 && first > today
}

const TAKES_OFF = ['remove', 'lower', 'out', 'back', 'cancel'] as const
/** "Table 2 se ek roti nikal do" */
function isTakenOff({ words }: Said): boolean {
  // In Hindi and Gujarati the verb stands at the end, so the last word that carries meaning
  // decides. In the example "do" is passed over and "nikal" is tested; the same word earlier in
  // the sentence would not count.
  const last = words.findLast((word) => !isDoing(word) && !isNumber(word))
  return TAKES_OFF.some((one) => last?.means.has(one))
}

function build(asked: Asked, state: SaidTask) {
  const { task, party, number, items } = state
  if (task === 'table_order' && isTakenOff(asked.said)) return wayTo(asked, 'tables')
  if (task === 'room_checkin' && comesLater(asked)) return wayTo(asked, 'rooms')
  // A metal rate asks for the role of owner or admin on top of the billing right. The work lists
  // two rights for all tasks, so the one that this task needs is tested here, before anything is
  // looked up.
  const isOwners = task === 'metal_rate' && asked.role !== 'owner' && asked.role !== 'admin'
  if (isOwners || !asked.can(task === 'table_order' ? 'catalog.read' : 'billing.write'))
    return cannot(asked, 'notAllowed')
  const { values, found } = withChosen(asked, state)
  const onRecord = ON_RECORD.includes(task) ? targetFor(asked, task, { number, party }) : null
  // A task on an existing record gets its party from that record, so nobody has to be named. A
  // name that was said is still looked up, and goes before the owner of the record.
  const isForSomebody = TRADE_TASKS[task].party !== null && !onRecord
  const who = isForSomebody || party ? partyNamed(asked, party) : null
  const owner = onRecord?.target?.contactId
    ? { contactId: onRecord.target.contactId, name: partyName(asked, onRecord.target.contactId) }
    : null
  const lines = items.map((line) => lineOf(asked, task, line))
  // 'weight' is added once, however many lines lack a quantity.
  const missing = [
    ...(NEEDED[task] ?? []).filter((name) => values[name] === undefined),
    ...(lines.some(({ quantity }) => !quantity) ? ['weight'] : []),
  ]
  const need = [
    ...(isForSomebody && !who?.one ? ['party'] : []),
    ...(onRecord && !onRecord.target ? ['target'] : []),
    ...(found && !found.target ? ['choice'] : []),
    ...(TRADE_TASKS[task].lines && lines.length === 0 ? ['lines'] : []),
    ...missing,
  ]
  // The cast keeps the compiler from reporting a field that is absent, so a change to
  // TradeTaskAction has to be followed here by hand. The target is there for tasks on a record,
  // and lines for tasks that have them.
  const prepared = {
    action: 'trade_task',
    task,
    need,
    checks: [],
    party: partyRef(who?.one ?? null) ?? owner,
    spokenParty: party ?? null,
    ...(onRecord && {
      target: onRecord.target && { id: onRecord.target.id, label: onRecord.target.label },
    }),
    values,
    ...(TRADE_TASKS[task].lines && { lines }),
  } as TradeTaskAction
  const unsaid = missing.map((name) => answerName(asked.lang, `field ${name}`)).join(', ')
  // One question at a time, in this order: party, record, choice, lines, missing fields, then
  // unclear items. An unclear item brings a question but no entry in need.
  const ask = [
    isForSomebody && who?.ask,
    onRecord && !onRecord.target && onRecord.ask,
    found && !found.target && found.ask,
    need.includes('lines') && say(asked, 'sayWhat'),
    unsaid && say(asked, 'sayMissing', unsaid),
    ...items.map(({ name }) => itemNamed(asked, name, listFor(asked, task)).ask),
  ].find(Boolean)
  return propose(asked, ask || say(asked, 'check'), prepared)
}

/** The work of one task at its desk. */
export const tradeTask = (task: TradeTaskKey): Work =>
  drafting<SaidTask>({
    action: 'trade_task',
    boxes: ['billing.write', 'catalog.read'],
    // For an open card null goes in place of this task, so readTask is not told that the new words
    // are about it.
    read: (asked, isMore) => readTask(asked, isMore ? null : task),
    // A weight said afterwards is laid over all the open lines, and replaces what they held under
    // the same keys.
    opened: (fields, { weight }) => {
      const open = wholeTask(fields)
      return weight ? { ...open, items: open.items.map((line) => ({ ...line, ...weight })) } : open
    },
    about: ({ party }) => party,
    build,
  })
