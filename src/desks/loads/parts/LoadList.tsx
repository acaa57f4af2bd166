/*
 * Lists the loads of one kind, and the chemical loads that carry a hazard note, each inside
 * OpenLoad so that pressing a row replaces the list with that load. OpenLoad supplies the `open`
 * function, which Register's rows pass on with the load's id. The hazard register is for looking
 * up and therefore offers no form for a new load.
 */
import { Line } from '#/desks/kit/Line'
import { Register } from '#/desks/kit/Register'
import { tr } from '#/i18n/tr'
import { Card } from '#/ui/doc/Card'
import { fmtDay } from '#/ui/doc/fmtDay'
import { dotted } from '#/ui/dotted'
import { listLoads, type LoadKind, type MfgLoad } from '../client'
import { loadTag, totalsText } from './loadWords'
import { NewLoad } from './NewLoad'
import { OpenLoad } from './OpenLoad'

interface LoadRowProps {
  load: MfgLoad
  /** What is asked for in this list. */
  detail: string | null | undefined
  onOpen: (id: string) => void
}

/**
 * `detail` is the one part that differs between the lists: the certificate number in the ordinary
 * ones, the hazard note in the register.
 */
const LoadRow = ({ load, detail, onOpen }: LoadRowProps) => (
  <Card>
    <Line
      first
      title={dotted([load.number, load.customerName])}
      sub={dotted([
        fmtDay(load.loadedOn),
        load.truckNo,
        totalsText(load.totals, load.kind),
        detail,
      ])}
      tag={loadTag(load.status)}
      onPress={() => onOpen(load.id)}
    />
  </Card>
)

/**
 * The new-load form gets the same `open` as the rows, so a load that has just been saved is shown
 * at once.
 */
const LoadList = ({ kind }: { kind: LoadKind }) => (
  <OpenLoad
    renderList={(open) => (
      <Register
        read={() => listLoads({ kind })}
        question={[kind]}
        add={{
          label: kind === 'TILES' ? tr('New tile load') : tr('New chemical load'),
          form: <NewLoad kind={kind} onOpen={open} />,
        }}
        empty={{ of: 'lorry', title: tr('No loads yet.') }}
        renderEntry={(load) => (
          <LoadRow key={load.id} load={load} detail={load.certificateNo} onOpen={open} />
        )}
      />
    )}
  />
)

export const TileLoads = () => <LoadList kind="TILES" />
export const ChemicalLoads = () => <LoadList kind="CHEMICALS" />

/** What an inspector asks for: the loads with dangerous goods. */
export const HazardRegister = () => (
  <OpenLoad
    renderList={(open) => (
      <Register
        read={() => listLoads({ kind: 'CHEMICALS', hazardous: 'true' })}
        empty={{ of: 'lorry', title: tr('No load with a hazardous-goods note yet.') }}
        renderEntry={(load) => (
          <LoadRow key={load.id} load={load} detail={load.hazardNote} onOpen={open} />
        )}
      />
    )}
  />
)
