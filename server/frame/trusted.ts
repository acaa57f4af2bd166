/**
 * What this server wrote itself (rows, their JSON, signed claims) has the type it was written with.
 * Anything from outside goes through `readInput` instead.
 */
// oxlint-disable-next-line typescript/no-unnecessary-type-parameters -- the caller names the type that it wrote
export function trusted<Written>(value: unknown): Written {
  // oxlint-disable-next-line typescript/no-unsafe-type-assertion -- the one place that does
  return value as Written
}

// oxlint-disable-next-line typescript/no-unnecessary-type-parameters -- as above
export function fromJson<Written>(text: string): Written {
  return trusted<Written>(JSON.parse(text))
}
