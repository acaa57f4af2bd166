export const gu: Readonly<Record<string, string>> = {}
