import { screen, waitFor } from '@testing-library/react'
import type { ReactElement } from 'react'
import { afterEach, expect, it, vi } from 'vitest'
import { openShop } from '#test/shop'
import { showScreen } from '#test/showScreen'
import type { Trade } from '#server/demo/trades'
import { JobForm } from '#/desks/jobs/form/parts/JobForm'
import { Desk } from '#/desks/kit/Desk'
import { NewContract } from '#/desks/maintenance/parts/NewContract'
import { LotForm } from '#/desks/mandi/screens/lots/LotForm'
import { database } from '#/store/database'
import { syncNow } from '#/store/sync/syncNow'
import { clearQueryCache } from '#/store/useQuery'
import { holdTrade } from '#/trade/currentTrade'

afterEach(async () => {
  clearQueryCache()
  await database.write((block) => block.reset())
})

interface Form {
  trade: Trade
  prepare?: (shop: Awaited<ReturnType<typeof openShop>>, asha: string) => Promise<unknown>
  page: () => ReactElement
  /** What is chosen first, and then instead of it; two customers, if left out. */
  choices?: readonly [string, string]
  /** What is taken over from what the shop knows of the first. */
  takes?: RegExp
  fills: string
  /** A box that somebody may fill in instead: choosing nothing once more leaves it. */
  typed?: string
}

/** Where something was sent, made or written for the wrong one. */
const FORMS: Record<string, Form> = {
  'the measures of a tailor': {
    trade: 'garments',
    prepare: ({ send }, asha) =>
      send(`PUT /customer-measurements/${asha}`, { name: 'Office shirt', values: { Chest: '38' } }),
    page: () => <JobForm onSaved={vi.fn<() => void>()} />,
    takes: /^Office shirt/,
    fills: '38',
  },
  'the place of a maintenance contract': {
    trade: 'services',
    prepare: ({ make }, contactId) =>
      make('/amc/contracts', {
        contactId,
        siteAddress: '4 Ring Road',
        appliance: 'Lift',
        startOn: '2026-12-01',
        visitsPerYear: 4,
        amountPaise: 1000_00,
        partsIncluded: false,
      }),
    page: () => <NewContract onSaved={vi.fn<() => void>()} />,
    takes: /^4 Ring Road/,
    fills: '4 Ring Road',
  },
  'the driver who brought a lot': {
    trade: 'mandi',
    prepare: ({ make }) =>
      make('/mandi/vehicles', { vehicleNo: 'GJ05AB7788', driverName: 'Mukesh' }),
    page: () => <LotForm start={undefined} onSaved={vi.fn<() => void>()} />,
    choices: ['GJ05AB7788', 'Typed'],
    fills: 'Mukesh',
    typed: 'Vehicle no.',
  },
}

it.each(Object.entries(FORMS))(
  '%s goes when another one is chosen',
  async (_, { trade, prepare, page, choices, takes, fills, typed }) => {
    const shop = await openShop(trade, '2026-12-22T10:00:00+05:30')
    holdTrade({ industryType: trade })
    const { id: asha } = await shop.make('/contacts', { displayName: 'Asha' })
    await shop.make('/contacts', { displayName: 'Ravi' })
    await prepare?.(shop, asha)
    await syncNow()
    const user = showScreen(
      <Desk inputs={{}} shell={{ back: vi.fn<() => void>(), open: vi.fn<() => void>() }}>
        {page()}
      </Desk>,
    )
    const choose = async (next: string, before: string) => {
      if (!choices) await user.click((await screen.findAllByText(before))[0]!)
      await user.click(await screen.findByText(next))
    }
    const [first, second] = choices ?? ['Asha', 'Ravi']
    await choose(first, 'Choose customer')
    if (takes) await user.click(await screen.findByText(takes))
    await screen.findByDisplayValue(fills)
    await choose(second, first)
    await waitFor(() => expect(screen.queryByDisplayValue(fills)).toBeNull())
    if (!typed) return
    await user.type(screen.getByLabelText(typed), 'GJ01')
    await user.click(screen.getByText(second))
    screen.getByDisplayValue('GJ01')
  },
)
