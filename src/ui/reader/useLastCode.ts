import { useState } from 'react'

/**
 * What a field held when its last code was taken. A busy phone empties the field late, and the next packet is read
 * in behind it.
 */
function lastCode() {
  let last = ''
  return {
    note: (text: string): void => void (last = text),
    /** What of it still stands before the text. Told of each key: the next code may begin as the last one did. */
    in(text: string): string {
      if (text.length <= last.length || !text.startsWith(last)) last = ''
      return last
    },
  }
}

export const useLastCode = () => useState(lastCode)[0]
