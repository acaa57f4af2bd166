import { LANGUAGES, tr } from './tr'

function holds(template: string, text: string): boolean {
  let end = 0
  return template.split(/\{\d\}/).every((part) => {
    const start = text.indexOf(part, end)
    end = start + part.length
    return start >= 0
  })
}

/** Whether a kept sentence was made from this one, whatever the language was then. */
export const isMadeFrom = (template: string, text: string): boolean =>
  LANGUAGES.some(({ code }) => holds(tr(template, code), text))
