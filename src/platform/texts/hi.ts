export const hi: Readonly<Record<string, string>> = {
  OK: 'ठीक है',
}
