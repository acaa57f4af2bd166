import { expect, it } from 'vitest'
import { ROUTES } from '#/shell/areas'
import { GUIDE_SCREENS } from './areas'

/** They show one record, belong to another screen, or are found by a row with a name of its own. */
const NOT_MAPPED = ['autoParts', 'chargeMore', 'counter', 'draftInvoice', 'exchange', 'insights']

it('knows every screen, and each only once', () => {
  const ids = GUIDE_SCREENS.map(({ id }) => id)
  expect(ids.filter((id, at) => ids.indexOf(id) !== at)).toEqual([])
  const missing = Object.keys(ROUTES).filter((name) => !ids.includes(name))
  expect(missing.filter((name) => !NOT_MAPPED.includes(name))).toEqual([])
  const related = GUIDE_SCREENS.flatMap((screen) => screen.related ?? [])
  expect(related.filter((id) => !ids.includes(id))).toEqual([])
})
