/*
 * Checks which source text is left for the counter, with runs of white space made one space, since
 * cut code leaves its line breaks behind.
 */
import { expect, it } from 'vitest'
import { forOneApplication } from './oneApplication.cjs'

const forCounter = (code: string, file = 'src/app/Some.tsx') =>
  forOneApplication(code, file, 'counter').replace(/\s+/g, ' ')

// Each choice puts brackets round its branch and the source's own stay, hence three pairs in the
// fourth case. In the last, `isNew` is unknown, so nothing changes.
it.each([
  ["APP_MODE === 'counter' ? <Till /> : <Home />", '(<Till />)'],
  ["APP_MODE !== 'counter' && <Home />", 'false'],
  ["isNew && APP_MODE !== 'counter' ? <Home /> : <Till />", '(<Till />)'],
  ["APP_MODE === 'counter' ? (APP_MODE === 'full' ? 1 : 2) : 3", '(((2)))'],
  ["isNew && APP_MODE === 'counter' ? 1 : 2", "isNew && APP_MODE === 'counter' ? 1 : 2"],
])('takes the branch of %s', (code, taken) => expect(forCounter(code)).toBe(taken))

it('keeps the screens of routes that a counter opens', () => {
  const routes = `export const someRoutes = { tables: () => <Tables />, menu: () => <Menu /> }`
  expect(forCounter(routes, 'src/desks/some/routes.tsx')).toBe(
    'export const someRoutes = { tables: () => <Tables />, menu: () => null }',
  )
})
