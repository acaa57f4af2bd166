import type { StoredRow } from '../columns'
import type { TableName } from '../schema'
import type { Condition } from '../clauses'

type Test = (row: StoredRow) => boolean

/** As SQLite compares: only A to Z lose their case. */
const lower = (text: string): string => text.replaceAll(/[A-Z]+/g, (run) => run.toLowerCase())

/** Whether a text fits a pattern whose `%` stands for any run of characters. */
function likeTest(pattern: string): (text: string) => boolean {
  const [start = '', ...rest] = lower(pattern).split('%')
  const end = rest.pop()
  return (value) => {
    const text = lower(value)
    if (end === undefined) return text === start
    if (!text.startsWith(start)) return false
    let at = start.length
    for (const part of rest) {
      const found = text.indexOf(part, at)
      if (found < 0) return false
      at = found + part.length
    }
    return text.length - end.length >= at && text.endsWith(end)
  }
}

function conditionTest<T extends TableName>(condition: Condition<T>): Test {
  switch (condition.is) {
    case 'or': {
      const tests = condition.conditions.map((part) => conditionTest(part))
      return (row) => tests.some((test) => test(row))
    }
    case 'eq':
      return (row) => row[condition.column] === condition.value
    case 'notEq':
      return (row) => row[condition.column] !== condition.value
    case 'oneOf': {
      const values = new Set<unknown>(condition.values)
      return (row) => values.has(row[condition.column])
    }
    case 'atLeast':
    case 'below': {
      const { is, column, value: limit } = condition
      return (row) => {
        const value = row[column]
        return typeof value === 'number' && (is === 'below' ? value < limit : value >= limit)
      }
    }
    case 'like':
    case 'notLike': {
      const fits = likeTest(condition.pattern)
      const isWanted = condition.is === 'like'
      return (row) => {
        const value = row[condition.column]
        return (typeof value === 'string' && fits(value)) === isWanted
      }
    }
  }
}

/** Decides in memory what SQLite decides of a stored row, so that a change need not be asked of every open query. */
export function matcher<T extends TableName>(conditions: readonly Condition<T>[]): Test {
  const tests = conditions.map((condition) => conditionTest(condition))
  return (row) => tests.every((test) => test(row))
}
