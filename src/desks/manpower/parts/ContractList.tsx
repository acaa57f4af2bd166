/*
 * Lists the contracts, each with its site, kind, head-count and whether it runs. Pressing a row or
 * its Edit button hands the choice to the parent, while stopping and starting send their request
 * from the row itself. When there are no contracts, a hint on what to add takes the place of the
 * rows.
 */
import { Answer } from '#/desks/kit/Answer'
import { DeedButton } from '#/desks/kit/DeedButton'
import { tr, trc, trf } from '#/i18n/tr'
import { EmptyState } from '#/ui/compact/EmptyState'
import { Btn } from '#/ui/doc/Btn'
import { BtnRow } from '#/ui/doc/BtnRow'
import { DocRow } from '#/ui/doc/DocRow'
import { dotted } from '#/ui/dotted'
import { useLoad } from '#/ui/page/useLoad'
import { listManpowerContracts, setManpowerActive } from '../client'
import { kindWord, type ManpowerContract } from '../rules/contract'

/**
 * The month view is given the whole contract, because the caller also reads `toBill` from it;
 * editing needs the id alone.
 */
interface Ways {
  onMonth: (contract: ManpowerContract) => void
  onEdit: (id: string) => void
}

export function ContractList(ways: Ways) {
  const load = useLoad(listManpowerContracts, [])
  return (
    <Answer load={load}>
      {({ items }) =>
        items.length === 0 ? (
          <EmptyState
            title={tr('No contracts yet')}
            body={tr(
              'Add a contract with a client site: its posts, shifts, head-count and the rate per head.',
            )}
          />
        ) : (
          items.map((contract) => <Row key={contract.id} contract={contract} {...ways} />)
        )
      }
    </Answer>
  )
}

function Row({ contract, onMonth, onEdit }: Ways & { contract: ManpowerContract }) {
  const { id, clientName, siteName, kind, posts, reverseCharge, active } = contract
  // Heads are added over all posts: posts with 4 and 2 heads show as 6.
  const heads = posts.reduce((sum, post) => sum + post.heads, 0)
  // `active` decides the tag, the button's label, its path and the value sent, and these must
  // agree: a running contract shows Stop, names /stop and sends false. The button is keyed by the
  // same flag, so React mounts a new one when the state turns and nothing held by the old button
  // carries over.
  return (
    <DocRow
      title={dotted([clientName, siteName])}
      sub={dotted([
        tr(kindWord(kind)),
        reverseCharge && tr('Reverse charge'),
        trf('{0} heads', heads),
      ])}
      tag={
        active
          ? { label: trc('contract', 'Running'), tone: 'done' }
          : { label: tr('Stopped'), tone: 'off' }
      }
      onPress={() => onMonth(contract)}
    >
      <BtnRow>
        <Btn flex={1} kind="ghost" label={tr('Edit')} onPress={() => onEdit(id)} />
        <DeedButton
          key={String(active)}
          label={active ? tr('Stop') : tr('Start again')}
          sends={`POST /manpower/contracts/${id}/${active ? 'stop' : 'start'}`}
          doing={tr('change contracts')}
          send={(keyed) => setManpowerActive(id, !active, keyed)}
        />
      </BtnRow>
    </DocRow>
  )
}
