import { STATES } from '#/masters/parties/rules/states'

const lettersOf = (text: string): string => text.toLowerCase().replace(/[^a-z]/g, '')

/** "Tamil-Nadu" is 33, and so is "33"; empty for a state that nobody knows. */
export function stateCodeOfSaid(said: string): string {
  const letters = lettersOf(said)
  const isIt = ([code, name]: (typeof STATES)[number]) =>
    letters ? lettersOf(name) === letters : code === said.trim()
  return STATES.find(isIt)?.[0] ?? ''
}
