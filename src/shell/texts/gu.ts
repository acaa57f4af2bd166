export const gu: Readonly<Record<string, string>> = {
  Home: 'હોમ',
}
