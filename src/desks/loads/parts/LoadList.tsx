import { Line } from '#/desks/kit/Line'
import { Register } from '#/desks/kit/Register'
import { tr } from '#/i18n/tr'
import { Card } from '#/ui/doc/Card'
import { fmtDay } from '#/ui/doc/fmtDay'
import { dotted } from '#/ui/dotted'
import { listLoads, type LoadKind } from '../client'
import { loadTag, totalsText } from './loadWords'
import { NewLoad } from './NewLoad'
import { OpenLoad } from './OpenLoad'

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
          <Card key={load.id}>
            <Line
              first
              title={dotted([load.number, load.customerName])}
              sub={dotted([
                fmtDay(load.loadedOn),
                load.truckNo,
                totalsText(load.totals, kind),
                load.certificateNo,
              ])}
              tag={loadTag(load.status)}
              onPress={() => open(load.id)}
            />
          </Card>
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
          <Card key={load.id}>
            <Line
              first
              title={dotted([load.number, load.customerName])}
              sub={dotted([
                fmtDay(load.loadedOn),
                load.truckNo,
                totalsText(load.totals, 'CHEMICALS'),
                load.hazardNote,
              ])}
              tag={loadTag(load.status)}
              onPress={() => open(load.id)}
            />
          </Card>
        )}
      />
    )}
  />
)
