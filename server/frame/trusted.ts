/**
 * What this server wrote itself (rows, their JSON, signed claims) has the type it was written with.
 * Anything from outside goes through `readInput` instead.
 */
export function trusted<Written>(value: unknown): Written {
  return value as Written
}

export function fromJson<Written>(text: string): Written {
  return trusted<Written>(JSON.parse(text))
}
