/*
 * Shows the list of lots as the home of the desk and draws the other views over it, one for each
 * mode. The mode carries what its view needs, such as a lot's id or a farmer's id, and viewsOf
 * turns it into a component. Views move on by callbacks: open goes a step deeper, while replace
 * puts the next view in the place of one that is finished with.
 */
import { useDesk } from '#/desks/kit/Desk'
import { ListAndViews, type Views } from '#/desks/kit/ListAndViews'
import { type Modes, useModes } from '#/desks/kit/useModes'
import { tr, trk } from '#/i18n/tr'
import { useLoad } from '#/ui/page/useLoad'
import { listMandiLots } from '../client'
import { againMode } from '../rules/againMode'
import type { ArrivalStart } from '../rules/arrivalStart'
import { firstMode, type MandiMode } from '../rules/modes'
import { BuyerBills } from './bills/BuyerBills'
import { FarmerDetail } from './farmers/FarmerDetail'
import { LotDetail } from './lots/LotDetail'
import { LotEdit } from './lots/LotEdit'
import { LotForm } from './lots/LotForm'
import { LotList } from './lots/LotList'
import { PattiDetail } from './pattis/PattiDetail'
import { PattiForm } from './pattis/PattiForm'
import { PattiList } from './pattis/PattiList'
import { Reports } from './reports/Reports'
import { SalesList } from './sales/SalesList'
import { SettingsCard } from './settings/SettingsCard'

/**
 * Built again at each render, so the callbacks work with the current modes and start.
 */
const viewsOf = (
  { open, replace, had }: Modes<MandiMode>,
  start: ArrivalStart | undefined,
): Views<MandiMode> => ({
  newLot: {
    title: trk('New arrival'),
    isForm: true,
    // The given start fills only the first arrival. Once had('newLot') is true the form gets none,
    // so the next lot does not begin with the farmer and bags of the one before. Saving replaces
    // the form, so Back from the lot's page does not return to it.
    draw: () => (
      <LotForm
        start={had('newLot') ? undefined : start}
        onSaved={(id) => replace({ mode: 'lot', id })}
      />
    ),
  },
  lot: { title: trk('Lot'), draw: ({ id }) => <LotDetail id={id} open={open} /> },
  editLot: { title: trk('Lot'), isForm: true, draw: ({ id }) => <LotEdit id={id} /> },
  sales: {
    title: trk('Auction sales'),
    draw: () => <SalesList onLot={(id) => open({ mode: 'lot', id })} />,
  },
  bills: {
    title: trk('Buyer bills'),
    serverFigures: true,
    draw: () => <BuyerBills onCharges={() => open({ mode: 'settings' })} />,
  },
  pattis: {
    title: trk('Pattis'),
    draw: () => (
      <PattiList
        onOpen={(id) => open({ mode: 'patti', id })}
        onFarmer={(farmerId) => open({ mode: 'makePatti', farmerId })}
      />
    ),
  },
  makePatti: {
    title: trk('Patti'),
    isForm: true,
    serverFigures: true,
    // Saving and going to the farmer both replace the form. The charges open on top of it, so
    // whoever goes there to set a rate can come back to the patti being made.
    draw: ({ farmerId }) => (
      <PattiForm
        farmerId={farmerId}
        onSaved={(id) => replace({ mode: 'patti', id })}
        onFarmer={() => replace({ mode: 'farmer', id: farmerId })}
        onCharges={() => open({ mode: 'settings' })}
      />
    ),
  },
  patti: {
    title: trk('Patti'),
    draw: ({ id }) => (
      <PattiDetail id={id} onFarmer={(farmerId) => open({ mode: 'farmer', id: farmerId })} />
    ),
  },
  farmer: { title: trk('Farmer'), draw: ({ id }) => <FarmerDetail id={id} open={open} /> },
  reports: {
    title: trk('Mandi reports'),
    draw: () => <Reports onFarmer={(id) => open({ mode: 'farmer', id })} />,
  },
  settings: { title: trk('Commission & charges'), draw: () => <SettingsCard /> },
})

interface MandiScreenProps {
  tab?: string | undefined
  start?: ArrivalStart | undefined
  /** What is open over the lots at first. */
  view?: MandiMode | undefined
}

/** The commission agent's desk: arrivals, auction sales, buyers' bills and farmers' pattis. */
export function MandiScreen({ tab, start, view }: MandiScreenProps) {
  const { again } = useDesk()
  // Read here, they can be sold on a morning without a signal, also by whoever never opened the quick floor.
  useLoad(() => listMandiLots({ status: 'open' }))
  // A refused write being taken up again comes before everything else, then an explicit view, and
  // last the tab or start. The test is for undefined, so any start at all counts as one.
  const modes = useModes<MandiMode>(() =>
    again ? againMode(again.write) : (view ?? firstMode(tab, start !== undefined)),
  )
  return (
    <ListAndViews<MandiMode>
      title={tr('Arrivals')}
      sub={tr('Arrivals, auction sales, buyer bills and pattis')}
      what={tr('Arrivals, sales and pattis')}
      modes={modes}
      views={viewsOf(modes, start)}
      action={{ label: tr('New'), next: { mode: 'newLot' } }}
      hasReader
      list={<LotList onOpen={modes.choose} />}
    />
  )
}
