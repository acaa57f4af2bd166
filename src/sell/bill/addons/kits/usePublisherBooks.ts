import { useEffect, useState } from 'react'
import { getPublisherStock, type PublisherBook } from './client'

const PAUSE_MS = 250

interface BooksRead {
  /** Undefined while they are read. */
  books: readonly PublisherBook[] | undefined
  error: unknown
}

const READING: BooksRead = { books: undefined, error: null }

/** The books in stock of the publisher that is typed, read again with every round. */
export function usePublisherBooks(publisher: string, online: boolean, round: number): BooksRead {
  const [read, setRead] = useState(READING)
  useEffect(() => {
    if (!online) return undefined
    let isWanted = true
    setRead(READING)
    const ask = async () => {
      const answer = await getPublisherStock(publisher)
        .then(({ items }): BooksRead => ({ books: items, error: null }))
        .catch((error: unknown): BooksRead => ({ books: [], error }))
      if (isWanted) setRead(answer)
    }
    const timer = setTimeout(() => void ask(), PAUSE_MS)
    return () => {
      isWanted = false
      clearTimeout(timer)
    }
  }, [publisher, online, round])
  return read
}
