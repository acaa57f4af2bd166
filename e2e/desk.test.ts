/*
 * Opens the apps in a wide window with real scroll bars and checks that nothing is hidden from
 * someone with a mouse. For the tiles it measures the list that scrolls; for the tabs it turns the
 * wheel until the last one is in sight.
 */
import { chromium, type Page } from 'playwright-core'
import { expect, inject } from 'vitest'
import type { AppName } from '../scripts/lib/builds'
import { test as base } from './test'
import { unlock } from './tillBooks'

/** Driven by a program, the browser hides its scroll bars. */
const test = base.extend('browser', { scope: 'worker' }, async ({}, { onCleanup }) => {
  const browser = await chromium.launch({
    executablePath: inject('browser'),
    ignoreDefaultArgs: ['--hide-scrollbars'],
  })
  onCleanup(() => browser.close())
  return browser
})

/** Whether the list of the tiles shows its scroll bar, and how much of them it covers. */
const barOverTiles = (page: Page) =>
  page
    .getByLabel('AA cells 4 pcs')
    .first()
    .evaluate((tile) => {
      // Climbs from a tile to the nearest parent that scrolls down, as that is the one with the
      // bar.
      let list = tile.parentElement!
      while (getComputedStyle(list).overflowY !== 'auto') list = list.parentElement!
      // The outer width includes the bar and the inner one does not. Tiles wider than the inner
      // width would lie partly out of sight.
      return {
        hasBar: list.offsetWidth > list.clientWidth,
        covered: list.scrollWidth - list.clientWidth,
      }
    })

test('with scroll bars and a mouse all tiles and tabs are seen', async ({ open }) => {
  const sitDown = async (app: AppName, name?: string) => {
    const desk = await open(app, {
      size: 'tablet',
      signedIn: true,
      route: name ? { name } : undefined,
    })
    await desk.page.setViewportSize({ width: 1280, height: 800 })
    return desk
  }
  const till = await sitDown('counter')
  await unlock(till)
  await expect.poll(() => barOverTiles(till.page)).toEqual({ hasBar: true, covered: 0 })
  const { page: settings } = await sitDown('full', 'posSettings')
  await expect.poll(() => barOverTiles(settings)).toEqual({ hasBar: true, covered: 0 })

  const { page: books } = await sitDown('full', 'accounting')
  const isLastInSight = () =>
    books.getByRole('radio', { name: 'Tally' }).evaluate((tab) => {
      const strip = tab.closest('[role=radiogroup]')!
      return tab.getBoundingClientRect().right <= strip.getBoundingClientRect().right
    })
  await books.getByRole('radio', { name: 'Accounts' }).hover()
  // The last tab must be out of sight at first, or the wheel would prove nothing.
  expect(await isLastInSight()).toBe(false)
  // The wheel turns downwards only, yet the strip has to move sideways.
  for (const turn of [120, 120]) await books.mouse.wheel(0, turn)
  await expect.poll(isLastInSight).toBe(true)
})
