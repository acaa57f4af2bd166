import { expect, test } from 'vitest'
import { routesOf } from '#server/frame/routes'
import { AREAS } from '#server/areas/table'
import { startSite } from './site'

test('whatever the server shows is found at the address of the application, too', async () => {
  // No server answers here: the site says so of what it passes on, and shows its own page for the rest.
  const site = await startSite('.', 'http://127.0.0.1:1')
  const paths = routesOf(AREAS).map(({ path }) => path.replace(/[{}]/g, ''))
  const statuses = await Promise.all(
    [...new Set(paths.map((path) => path.split('/')[1]))].map(async (name) => {
      const { status } = await fetch(`${site.address}/${name}/x`)
      return [name, status]
    }),
  )
  await site.stop()
  expect(statuses.filter(([, status]) => status !== 502)).toEqual([])
})
