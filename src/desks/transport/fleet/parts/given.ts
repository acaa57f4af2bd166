type Given<Fields> = { [Name in keyof Fields]?: string }

/** The typed texts that say something, trimmed: an empty field is not sent. */
export function given<Fields extends Readonly<Record<string, string>>>(
  fields: Fields,
): Given<Fields> {
  const filled = Object.entries(fields).flatMap(([name, typed]) => {
    const text = typed.trim()
    return text ? [[name, text] as const] : []
  })
  return Object.fromEntries(filled) as Given<Fields>
}
