import { tr, trf } from '#/i18n/tr'
import { alert } from '#/platform/alert'
import { fmtDay } from '#/ui/doc/fmtDay'

/** What is sent for an answer, and the words on its button. */
export type Way<Told> = readonly [told: Told, label: string]

/** A phone's dialog has room for two answers beside "Not now". */
export type Ways<Told> = readonly [Way<Told>, Way<Told>]

/** Asks which of two things has happened, where the bill depends on it. */
export const askWay = <Told>(
  title: string,
  text: string,
  ways: Ways<Told>,
  then: (told: Told) => void,
): void =>
  alert(title, text, [
    { text: tr('Not now'), style: 'cancel' },
    ...ways.map(([told, label]) => ({ text: label, onPress: () => then(told) })),
  ])

/** A button that is pressed after its planned time: the bill counts from then, or from now. */
export const sinceWhen = (
  planned: string,
  now: string,
  textOf: (at: string) => string = fmtDay,
): Ways<string> => [
  [planned, trf('Since {0}, as planned', textOf(planned))],
  [now, tr('Since now')],
]

/** The same for what ends late: the bill counts until then, or until now. */
export const untilWhen = (
  planned: string,
  now: string,
  textOf: (at: string) => string = fmtDay,
): Ways<string> => [
  [planned, trf('Until {0}, as planned', textOf(planned))],
  [now, tr('Until now')],
]
