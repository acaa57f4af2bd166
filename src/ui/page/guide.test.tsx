/*
 * Checks how anchors are found by name and how several screens together hide the ask button. The
 * count of those screens lives in the module, not in a component, so a test has to let go of all
 * it took.
 */
import { act, render, renderHook } from '@testing-library/react'
import { expect, it } from 'vitest'
import { GuideAnchor } from './GuideAnchor'
import { useAskHidden, useHideAsk } from './askRoom'
import { measureAnchor, scrollAnchorIntoView } from './guide'

it('ends at once for an anchor that is not there', async () => {
  // A promise that never settled would fail here by running out of time.
  expect(await measureAnchor('nowhere')).toBeUndefined()
  expect(await scrollAnchorIntoView('nowhere')).toBeUndefined()
})

it('finds the first anchor of a name, and the next once that has gone away', async () => {
  // Gives each view its own width, by which two anchors of one name can be told apart.
  const sized = (name: string, width: number) => {
    const { container, unmount } = render(<GuideAnchor id={name} />)
    const view = container.firstElementChild
    if (!view) throw new Error('no view')
    view.getBoundingClientRect = () => new DOMRect(0, 0, width, 10)
    return unmount
  }
  const closeFirst = sized('save', 100)
  const closeNext = sized('save', 200)
  expect(await measureAnchor('save')).toMatchObject({ width: 100 })
  closeFirst()
  expect(await measureAnchor('save')).toMatchObject({ width: 200 })
  closeNext()
  expect(await measureAnchor('save')).toBeUndefined()
  // An anchor without width stands before the other one, which must be found all the same.
  sized('save', 0)
  sized('other', 300)
  expect(await measureAnchor('other')).toMatchObject({ width: 300 })
})

it('brings the ask button back when the last screen lets go', () => {
  const hidden = renderHook(useAskHidden)
  const first = renderHook(useHideAsk, { initialProps: true })
  const second = renderHook(useHideAsk, { initialProps: true })
  expect(hidden.result.current).toBe(true)
  // The count goes from 2 to 1, so the button stays hidden.
  act(() => first.unmount())
  expect(hidden.result.current).toBe(true)
  // Passing false lets go just as unmounting does: the count reaches 0.
  act(() => second.rerender(false))
  expect(hidden.result.current).toBe(false)
})
