/*
 * Puts together the "Grow Your Business" screen from four panels: growth cards, a shareable offer,
 * greetings and the business card. Each panel gets the shop's name from the seller details, and
 * all of them sit inside one shared card value.
 */
import { sellerCopy } from '#/billing/seller'
import { useDesk } from '#/desks/kit/Desk'
import { Panels, type Panel } from '#/desks/kit/Panels'
import { tr, trk } from '#/i18n/tr'
import { useConnection } from '#/store/useConnection'
import { rowOn } from '#/trade/rules/templateFor'
import { useTemplate } from '#/trade/useTemplate'
import { BusinessCardPanel } from '../../cards/parts/BusinessCardPanel'
import { GrowCardsPanel } from '../../cards/parts/GrowCardsPanel'
import { ShopCardPlace, useNewCard } from '../../cards/parts/useShopCard'
import { Greetings } from './Greetings'

function useShopName(): string {
  // The || also passes over an empty trade name, not just a missing one, so a heading is never
  // blank.
  const seller = sellerCopy.useCopy()
  return seller?.tradeName || seller?.legalName || tr('Your shop')
}

function Grow() {
  const { online } = useConnection()
  const { open } = useDesk()
  // Without a store in the trade's template no handler is passed, so the panel has no store to
  // open.
  const hasStore = rowOn(useTemplate(), 'store')
  return (
    <GrowCardsPanel
      shop={useShopName()}
      online={online}
      onOpenStore={hasStore ? () => open({ name: 'store' }) : undefined}
    />
  )
}

const PANELS: readonly Panel[] = [
  { key: 'grow', label: trk('Grow'), Body: Grow },
  {
    key: 'offer',
    label: trk('Share an offer'),
    // Body calls a hook through useShopName, so it has to be rendered as a component and not
    // called as a plain function in an event or a condition.
    Body: () => <BusinessCardPanel shop={useShopName()} mode="offer" />,
  },
  {
    key: 'greetings',
    label: trk('Greetings & offers'),
    Body: () => <Greetings shop={useShopName()} />,
  },
  {
    key: 'card',
    label: trk('Business card'),
    Body: () => <BusinessCardPanel shop={useShopName()} />,
  },
]

/** What brings customers to the shop, and back to it. */
export function GrowScreen() {
  // Created above the panels, so the card does not depend on any single panel staying mounted, and
  // the offer and the business card can work on the same one.
  const card = useNewCard()
  return (
    <ShopCardPlace value={card}>
      <Panels title={tr('Grow Your Business')} panels={PANELS} />
    </ShopCardPlace>
  )
}
