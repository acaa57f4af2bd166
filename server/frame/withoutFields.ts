/** What was sent, without what only the server writes: where all other fields ride along, these would too. */
export function withoutFields<Sent extends object>(sent: Sent, fields: readonly string[]): Sent {
  const rest = { ...sent }
  for (const field of fields) Reflect.deleteProperty(rest, field)
  return rest
}
