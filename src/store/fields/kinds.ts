import type { StoredValue } from '../columns'
import {
  dayOf,
  fieldsOf,
  flagOf,
  jsonOf,
  listOf,
  numberOf,
  textOf,
  timeOf,
  trimmedOf,
} from './pulledValues'
import { jsonItems, jsonList, jsonObject, jsonValue, strOpt } from './reading'

/** How a field is stored: what screens and rules read of it, and how a value of the server gets there. */
export interface Kind<S extends StoredValue, V> {
  read: (stored: S) => V
  /** Absent and null both say that there is none. */
  store: (sent: unknown) => S
}

const kind = <S extends StoredValue, V>(
  read: Kind<S, V>['read'],
  store: Kind<S, V>['store'],
): Kind<S, V> => ({ read, store })

const same = <V>(stored: V): V => stored

/** Text that is always there, if only an empty one. */
export const words = kind<string, string>(same, (sent) => textOf(sent) ?? '')
export const text = kind(strOpt, textOf)
/** Typed by people: blanks around it say nothing. */
export const note = kind(strOpt, trimmedOf)
export const day = kind(strOpt, dayOf)
export const number = kind<number | null, number | null>(same, numberOf)
/** A number that is always there. */
export const figure = kind<number, number>(same, (sent) => numberOf(sent) ?? 0)
/** Empty in rows of long ago, which counts as nought. */
export const sum = kind<number | null, number>(
  (stored) => stored ?? 0,
  (sent) => numberOf(sent) ?? 0,
)
export const time = kind<number | null, number | null>(same, timeOf)
export const flag = kind<boolean | null, boolean>(
  (stored) => stored ?? false,
  (sent) => sent === true,
)
/** Yes or no in a column that always says one of them. */
export const mark = kind<boolean, boolean>(same, (sent) => sent === true)
/** Neither yes nor no while nobody has said. */
export const choice = kind<boolean | null, boolean | null>(same, flagOf)
export const json = kind(jsonValue, jsonOf)
export const object = kind(jsonObject, jsonOf)
/** The fields of a trade. */
export const traded = kind(jsonObject, fieldsOf)
export const texts = kind(jsonList, listOf)
export const list = kind(jsonItems, listOf)
/** Null while nobody has told. */
export const textsIfTold = kind((stored) => (stored === null ? null : jsonList(stored)), listOf)
