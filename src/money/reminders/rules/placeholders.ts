import { isMessageVariable } from '#/money/messaging/rules/wording'

/** What the message of a reminder rule is usually written with. */
export const REMINDER_PLACEHOLDERS = [
  '{{customerName}}',
  '{{invoiceNumber}}',
  '{{amountDue}}',
  '{{dueDate}}',
] as const

const PLACEHOLDER = /\{\{[^}]*\}\}|\{([a-z_]+)\}/g

/** Words that nothing would fill: a customer would read them as they stand. */
export function badPlaceholders(text: string): string[] {
  const bad = [...text.matchAll(PLACEHOLDER)].flatMap(([written, word]) => {
    const isKnown = word
      ? isMessageVariable(word)
      : REMINDER_PLACEHOLDERS.some((known) => known === written)
    return isKnown ? [] : written
  })
  return [...new Set(bad)]
}
