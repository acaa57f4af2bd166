/**
 * What was typed since a form was opened, over what its record is now. Written as it was opened, a form
 * would quietly bring back what another device has changed meanwhile.
 */
export function overNews<Fields extends object>(
  typed: Fields,
  opened: Fields,
  now: Fields,
): Fields {
  const result = { ...now }
  for (const key in typed) {
    if (JSON.stringify(typed[key]) !== JSON.stringify(opened[key])) result[key] = typed[key]
  }
  return result
}
