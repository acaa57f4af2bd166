/**
 * Gujarati wording for the interface, keyed by the English text.
 */
export const gu: Readonly<Record<string, string>> = {
  OK: 'બરાબર',
  'Google token from the outbox of the business server': 'બિઝનેસ સર્વરના આઉટબોક્સમાંથી Google ટોકન',
}
