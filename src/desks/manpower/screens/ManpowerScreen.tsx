/*
 * Joins the contract list with the views for a new contract, a change and the monthly bills. A
 * press in the list or on New chooses a mode, and VIEWS finds the title and the drawing by the
 * mode's name. The mode carries what its view needs, such as the contract's id.
 */
import { ListAndViews, type Views } from '#/desks/kit/ListAndViews'
import { useModes } from '#/desks/kit/useModes'
import { tr, trk } from '#/i18n/tr'
import { ChangedContract, NewContract } from '../parts/ContractForm'
import { ContractList } from '../parts/ContractList'
import { MonthView } from '../parts/MonthView'

/**
 * `first` comes from the contract's `toBill`; where that is missing, the month view begins with
 * the current month.
 */
type ManpowerMode =
  | { mode: 'new' }
  | { mode: 'edit'; id: string }
  | { mode: 'month'; id: string; first?: string | undefined }

/**
 * A new mode needs an entry here under the same name. The two contract forms are marked as forms,
 * the month view is not.
 */
const VIEWS: Views<ManpowerMode> = {
  new: {
    title: trk('New contract'),
    isForm: true,
    serverFigures: true,
    draw: () => <NewContract />,
  },
  edit: {
    title: trk('Change the contract'),
    isForm: true,
    serverFigures: true,
    draw: ({ id }) => <ChangedContract id={id} />,
  },
  month: { title: trk('Monthly bills'), draw: (mode) => <MonthView {...mode} /> },
}

/** Guards, cleaners and helpers at clients' sites, billed by the month. */
export function ManpowerScreen() {
  const modes = useModes<ManpowerMode>(() => null)
  return (
    <ListAndViews<ManpowerMode>
      title={tr('Manpower contracts')}
      sub={tr('Contracts, attendance and the monthly bill')}
      what={tr('Manpower contracts')}
      modes={modes}
      views={VIEWS}
      action={{ label: tr('New'), next: { mode: 'new' } }}
      list={
        <ContractList
          onMonth={({ id, toBill }) => modes.choose({ mode: 'month', id, first: toBill })}
          onEdit={(id) => modes.choose({ mode: 'edit', id })}
        />
      }
    />
  )
}
