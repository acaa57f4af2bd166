/*
 * Tests how a kept copy and the server's answer take turns in `useSnapshot`. The cache is filled
 * or read directly, while the loads stay open until a test settles them, so late, refused and
 * misshapen answers can be placed at an exact moment. A session is set before each test because
 * the hook compares the signed-in shop before and after a load.
 */
import { act, renderHook, waitFor } from '@testing-library/react'
import { afterEach, beforeEach, expect, test } from 'vitest'
import { clearDeviceCache, keepText, peekText } from '#/net/cache/deviceCache'
import { ApiError, NetworkError } from '#/net/errors'
import { setSession } from '#/net/session'
import { useSnapshot } from './useSnapshot'

/**
 * Shaped like a JWT: the user and the shop stand as base64 JSON in the middle part.
 */
const tokenOf = (businessId: string) => `h.${btoa(JSON.stringify({ sub: 'u', businessId }))}.s`

beforeEach(() => setSession(tokenOf('shop-1'), 'r'))
// The tests share the key 'april', so a copy left behind would answer the next one.
afterEach(clearDeviceCache)

/** Answers are given by the test, in whatever order it likes. */
function open(start: { question: string; online: boolean }) {
  const asked: { question: string; give: (answer: string) => void; fail: (why: Error) => void }[] =
    []
  const hook = renderHook(
    ({ question, online }) =>
      useSnapshot(
        question,
        () =>
          new Promise<string>((give, fail) => {
            // Keeps the promise's own handles, so `asked` also counts how often the server was
            // asked.
            asked.push({ question, give, fail })
          }),
        { online, example: '' },
      ),
    { initialProps: start },
  )
  return { asked, ...hook }
}

test('a period shows its own figures only, however late those of another come', async () => {
  // Copies are kept as JSON text, hence the quotes inside the quotes.
  await keepText('april', '"April kept"')
  const { asked, result, rerender } = open({ question: 'march', online: true })
  // The load starts from a timer that a change of key clears, so March must have been asked before
  // the switch or there would be no late answer to test.
  await waitFor(() => expect(asked).toHaveLength(1))
  rerender({ question: 'april', online: true })
  // Checked without waiting: the old period is dropped during the very render that brings the new
  // key.
  expect(result.current.data).toBeUndefined()
  await waitFor(() => expect(result.current.data).toBe('April kept'))
  // March's effect has been cleaned up by now, so its answer is neither shown nor kept.
  await act(async () => asked[0]!.give('March'))
  expect(result.current.data).toBe('April kept')
  expect(await peekText('march', 1000)).toBeNull()
  // The copy is young: nobody asks until somebody pulls.
  expect(asked).toHaveLength(1)
  act(() => result.current.reload())
  await waitFor(() => expect(asked).toHaveLength(2))
  await act(async () => asked[1]!.give('April'))
  await waitFor(() => expect(result.current).toMatchObject({ data: 'April', asOf: null }))
  // Keeping comes after showing, so the cache needs a wait of its own.
  await waitFor(async () => expect((await peekText('april', 1000))?.text).toBe('"April"'))
})

test('offline the copy stands with its time; who is refused the figures loses it', async () => {
  await keepText('april', '"April"')
  const { asked, result, rerender } = open({ question: 'april', online: false })
  await waitFor(() => expect(result.current).toMatchObject({ data: 'April', reading: false }))
  expect(result.current.asOf).toBeGreaterThan(0)
  expect(asked).toHaveLength(0)
  rerender({ question: 'april', online: true })
  // Being online again is not enough, since the copy is still fresh; a reload asks in spite of
  // that.
  act(() => result.current.reload())
  await waitFor(() => expect(asked).toHaveLength(1))
  await act(async () => asked[0]!.fail(new ApiError(403, 'No')))
  await waitFor(() => expect(result.current.data).toBeUndefined())
  // The kept copy goes too, or the refused figures would be back at the next offline start.
  expect(await peekText('april', 1000)).toBeNull()
})

test('an answer that does not fit counts as none, whether it comes or was kept', async () => {
  // Valid JSON, but an object where the example is a string, so it is passed over and the server
  // is asked although the copy is young.
  await keepText('april', '{}')
  const { asked, result } = open({ question: 'april', online: true })
  await waitFor(() => expect(asked).toHaveLength(1))
  expect(result.current.data).toBeUndefined()
  await act(async () => asked[0]!.give({} as string))
  // A misshapen answer ends as a network error and is not written to the cache.
  expect(result.current).toMatchObject({ data: undefined, error: expect.any(NetworkError) })
  act(() => result.current.reload())
  await waitFor(() => expect(asked).toHaveLength(2))
  await act(async () => asked[1]!.give('April'))
  await waitFor(async () => expect((await peekText('april', 1000))?.text).toBe('"April"'))
})
