/*
 * Draws the daily delivery desk: a list side with eight tabs, and over it the form for a new
 * customer or the view of an open one. DeliveryScreen decides whether the shop has the desk at all
 * and hands the open mode to ListAndViews. Tabs keeps the chosen tab and passes the connection
 * state down to each tab. Customers and cans open a customer through choose, while the bills tab
 * can send the user to the sheet of a certain day.
 */
import { useState } from 'react'
import { ListAndViews, type Views } from '#/desks/kit/ListAndViews'
import { type Modes, useModes } from '#/desks/kit/useModes'
import { useVisitState } from '#/desks/kit/useVisitState'
import { tr, trk } from '#/i18n/tr'
import { useBusiness } from '#/settings/business/useBusiness'
import { useBackGuard } from '#/shell/backGuards'
import { useConnection } from '#/store/useConnection'
import { useSections } from '#/trade/useSections'
import { useTemplate } from '#/trade/useTemplate'
import { LoadingRows } from '#/ui/compact/LoadingRows'
import { Note } from '#/ui/doc/Note'
import { ChipStrip } from '#/ui/page/ChipStrip'
import { Here, usePlace } from '#/ui/page/leaving'
import { CansTab } from '../parts/CansTab'
import { CustomersTab } from '../parts/customers/CustomersTab'
import { SubForm } from '../parts/customers/SubForm'
import { SubView } from '../parts/customers/SubView'
import { BillsTab } from '../parts/money/BillsTab'
import { CollectionTab } from '../parts/money/CollectionTab'
import { PricesTab } from '../parts/money/PricesTab'
import { WalletTab } from '../parts/money/WalletTab'
import { RoundTab } from '../parts/RoundTab'
import { SheetTab } from '../parts/sheet/SheetTab'

/**
 * The chips appear in the order of these keys, and DeliveryTab is taken from them, so a new tab
 * needs an entry here and a branch in Tabs.
 */
const TABS = {
  sheet: trk("Today's delivery"),
  customers: trk('Delivery customers'),
  bills: trk('Month-end bills'),
  collection: trk('Collection by route'),
  cans: trk('Cans with customers'),
  prices: trk('Price changes'),
  wallet: trk('Advance wallet'),
  round: trk('Delivery boys'),
} as const
export type DeliveryTab = keyof typeof TABS

type DeliveryMode = { mode: 'new' } | { mode: 'open'; id: string }

const viewsOf = ({ replace }: Modes<DeliveryMode>): Views<DeliveryMode> => ({
  new: {
    title: trk('Add delivery customer'),
    // Saving puts the new customer's view in the place of the form, so the finished form does not
    // stay open beneath it.
    draw: () => <SubForm onSaved={(id) => replace({ mode: 'open', id })} />,
  },
  open: { title: trk('Delivery customer'), draw: ({ id }) => <SubView id={id} /> },
})

/**
 * A function, so that the text is translated when the screen is drawn and not once when the module
 * loads.
 */
const SUB = () =>
  tr(
    "Mark each morning's round; once a month the bill for each customer is made for you to check and issue.",
  )

/** The desk of a shop that brings milk, water or newspapers to the door every morning. */
export function DeliveryScreen() {
  const { online } = useConnection()
  // True, false, or undefined while the sections are not known. The last draws loading rows, and
  // only true together with a connection offers the add button.
  const hasDesk = useHasDesk()
  const modes = useModes<DeliveryMode>(() => null)
  return (
    <ListAndViews
      title={tr('Daily delivery')}
      sub={SUB()}
      what={tr('Delivery customers')}
      offline={tr('Daily delivery needs the internet for this. Marks on the sheet work offline.')}
      listOffline
      modes={modes}
      views={viewsOf(modes)}
      {...(hasDesk &&
        online && { action: { label: tr('Add delivery customer'), next: { mode: 'new' } } })}
      list={
        hasDesk === undefined ? (
          <LoadingRows rows={4} />
        ) : hasDesk ? (
          <Tabs online={online} choose={modes.choose} isCovered={modes.top !== null} />
        ) : (
          <Note>
            {tr(
              'Daily delivery is for a milk, water-can or newspaper round. Turn it on under Menu › Your business.',
            )}
          </Note>
        )
      }
    />
  )
}

/** Shops that chose the section, and those whose trade has the desk in its menu without one. */
function useHasDesk(): boolean | undefined {
  const sections = useSections()
  const { rows } = useTemplate()
  // Answering false here would show a shop that has the desk the note about turning it on, until
  // its sections arrive.
  if (sections === undefined) return undefined
  // Either source is enough; a template without rows counts as not having the desk.
  return sections.includes('delivery') || (rows?.includes('delivery') ?? false)
}

interface TabsProps {
  online: boolean
  choose: (next: DeliveryMode) => void
  /** Something is open over the list, which back closes first. */
  isCovered: boolean
}

function Tabs({ online, choose, isCovered }: TabsProps) {
  const business = useBusiness()
  // These are || and not ??, because a name of blanks trims to an empty text, which must fall
  // through to the next one as well.
  const shop = business?.tradeName?.trim() || business?.legalName?.trim() || tr('our shop')
  const [tab, setTab] = useVisitState<DeliveryTab>('tab', () => 'sheet')
  const place = usePlace()
  // The day that another tab asked the sheet to show; null when nobody asked for one.
  const [asked, setAsked] = useState<string | null>(null)
  // Both values are set inside the callback of leave, so neither changes before leaving goes
  // ahead. The day falls back to null, so a plain tap on the sheet chip forgets a day that the
  // bills tab asked for earlier.
  const show = (next: DeliveryTab, day: string | null = null) =>
    place.leave(() => {
      setAsked(day)
      setTab(next)
    })
  // Back leads from any other tab to the sheet first. While a customer or the form lies on top the
  // guard is off, so that back closes that and leaves the tab below as it was.
  useBackGuard(tab !== 'sheet' && !isCovered, () => show('sheet'))
  const open = (id: string) => choose({ mode: 'open', id })
  return (
    <>
      <ChipStrip<DeliveryTab>
        label={tr('Daily delivery')}
        items={Object.entries(TABS).map(([key, label]) => ({
          key: key as DeliveryTab,
          label: tr(label),
        }))}
        value={tab}
        onChange={(next) => next !== tab && show(next)}
      />
      <Here value={place}>
        {tab === 'sheet' && <SheetTab online={online} shopName={shop} asked={asked} />}
        {tab === 'customers' && (
          <CustomersTab online={online} onOpen={open} onNew={() => choose({ mode: 'new' })} />
        )}
        {tab === 'bills' && (
          <BillsTab online={online} shop={shop} onDay={(day) => show('sheet', day)} />
        )}
        {tab === 'collection' && <CollectionTab online={online} shop={shop} />}
        {tab === 'cans' && <CansTab online={online} onOpen={open} />}
        {tab === 'prices' && <PricesTab online={online} />}
        {tab === 'wallet' && <WalletTab online={online} />}
        {tab === 'round' && <RoundTab online={online} />}
      </Here>
    </>
  )
}
