/*
 * Maps each patti mode of the mandi desk to the screen that draws it, and turns what the screens
 * report, such as a picked farmer or lot, into moves to another mode. The screens get plain
 * callbacks and need not know the modes.
 */
import type { DeskViews } from '../desk'
import { FarmerDetail } from '../farmers/FarmerDetail'
import { Reports } from '../reports/Reports'
import { PattiDetail } from './PattiDetail'
import { PattiForm } from './PattiForm'
import { PattiList } from './PattiList'

export const pattiViews: DeskViews<'pattis' | 'makePatti' | 'patti' | 'farmer' | 'reports'> = {
  pattis: {
    draw: ({ open }) => (
      <PattiList
        onOpen={(id) => open({ mode: 'patti', id })}
        onFarmer={(farmerId) => open({ mode: 'makePatti', farmerId })}
      />
    ),
  },
  makePatti: {
    serverFigures: true,
    // A saved patti replaces the form instead of opening on top of it. The key makes React start a
    // fresh form for another farmer, so nothing typed for one carries over to the next.
    draw: ({ replace, back }, { farmerId }) => (
      <PattiForm
        key={farmerId}
        farmerId={farmerId}
        onSaved={({ id }) => replace({ mode: 'patti', id })}
        onBack={back}
      />
    ),
  },
  patti: {
    // Passes on a refused write, so that the payment form can begin with what was sent.
    draw: ({ open, back, changed, again }, { id }) => (
      <PattiDetail
        key={id}
        id={id}
        onBack={back}
        onCancelled={changed}
        again={again}
        onFarmer={(farmerId) => open({ mode: 'farmer', id: farmerId })}
      />
    ),
  },
  farmer: {
    draw: ({ open, back, again }, { id }) => (
      <FarmerDetail
        key={id}
        id={id}
        onBack={back}
        again={again}
        onLot={(lotId) => open({ mode: 'lot', id: lotId })}
        onPatti={(pattiId) => open({ mode: 'patti', id: pattiId })}
        onMakePatti={() => open({ mode: 'makePatti', farmerId: id })}
      />
    ),
  },
  reports: {
    draw: ({ open }) => <Reports onFarmer={(id) => open({ mode: 'farmer', id })} />,
  },
}
