const NUMBER = /^\d{1,7}(\.\d{0,3})?$/

/** What a number pad shows after a key; a key that makes no quantity changes nothing. */
export function afterKey(typed: string, key: string): string {
  if (key === 'delete') return typed.slice(0, -1)
  if (key === '.') return typed.includes('.') ? typed : `${typed || '0'}.`
  const next = typed === '0' ? key : typed + key
  return NUMBER.test(next) ? next : typed
}
