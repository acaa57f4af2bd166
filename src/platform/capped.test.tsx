/*
 * Checks that `capped` fills in 1.3 for a factor that is undefined or null but keeps 0 and 2, and
 * that a static property such as `State` survives the wrapping.
 */
import { render } from '@testing-library/react'
import { expect, it } from 'vitest'
import { capped, type Scaled } from './capped'

it.each([
  [undefined, 1.3],
  [null, 1.3],
  [0, 0],
  [2, 2],
])('turns the largest factor %s into %s', (own, drawn) => {
  const seen: unknown[] = []
  const Field = (props: Scaled) => {
    seen.push(props.maxFontSizeMultiplier)
    return null
  }
  const Capped = capped(Object.assign(Field, { State: 'focus' }), 1.3)
  render(<Capped maxFontSizeMultiplier={own} />)
  expect(seen).toEqual([drawn])
  expect(Capped).toHaveProperty('State', 'focus')
})
