/*
 * Answers without a dialog: each call gets the file set last, or null before one is set.
 */
import type { PickedFile } from './pickFile.types'

export type { PickedFile }

let chosen: PickedFile | null = null

/** What the user chooses from now on. */
export function setChosenFile(name: string, text: string): void {
  chosen = { name, bytes: new TextEncoder().encode(text) }
}

/**
 * The limit counts UTF-8 bytes, not letters: "₹" takes three.
 */
export const pickFile = (
  _types: readonly string[],
  limit = Number.POSITIVE_INFINITY,
): Promise<PickedFile | 'too-big' | null> =>
  Promise.resolve(chosen && chosen.bytes.length > limit ? 'too-big' : chosen)
