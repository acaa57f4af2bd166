/*
 * Checks that word search matches across scripts, in any word order.
 */
import { expect, it } from 'vitest'
import { hasWords } from './fits'

it('finds what is kept by the words by which the server finds it', () => {
  const finds = (search: string) => hasWords(search, 'B-7', null, 'રમેશ Patel')
  expect(['', 'रमेश', 'patel b-7', 'રમેશ  7'].filter(finds)).toHaveLength(4)
  // રમેશ alone would match; the missing 8 fails it.
  expect(['सुरेश', 'રમેશ 8'].filter(finds)).toEqual([])
})
