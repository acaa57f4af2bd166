/*
 * Checks keys whose route differs from their name, each beside a plain one that passes through
 * unchanged.
 */
import { expect, it } from 'vitest'
import { dashboardRoute, menuRoute } from './menuRoutes'

it('opens what a row or a card stands for, where that is not the screen of its name', () => {
  expect([menuRoute('payments'), menuRoute('autoClaims'), menuRoute('help')]).toEqual([
    { name: 'recordPayment' },
    { name: 'autoParts', tab: 'claims' },
    { name: 'help' },
  ])
  // What follows the colon becomes the tab; without a colon there is none.
  expect([dashboardRoute('pharmacy:expiry'), dashboardRoute('pharmacy')]).toEqual([
    { name: 'pharmacy', tab: 'expiry' },
    { name: 'pharmacy' },
  ])
})
