import { formatPaise } from '#/billing/units'
import { Answer } from '#/desks/kit/Answer'
import { useVisitState } from '#/desks/kit/useVisitState'
import { tr, trf } from '#/i18n/tr'
import { EmptyState } from '#/ui/compact/EmptyState'
import { Btn } from '#/ui/doc/Btn'
import { DocRow } from '#/ui/doc/DocRow'
import { fmtDay } from '#/ui/doc/fmtDay'
import { Input } from '#/ui/doc/Input'
import { dotted } from '#/ui/dotted'
import { usePages } from '#/ui/page/usePages'
import { usePaused } from '#/ui/page/usePaused'
import { listAmcContracts } from '../client'
import type { AmcFilter } from '../rules/contract'
import { statusTag } from './statusTag'

interface ContractListProps {
  filter: AmcFilter
  onOpen: (id: string) => void
}

export function ContractList({ filter, onOpen }: ContractListProps) {
  const [search, setSearch] = useVisitState('search', () => '')
  const asked = usePaused(search)
  const load = usePages(
    (page) => listAmcContracts({ filter, search: asked, page }),
    `${filter} ${asked}`,
  )
  return (
    <>
      <Input
        placeholder={tr('Number, appliance, address or serial')}
        autoCapitalize="none"
        value={search}
        onChangeText={setSearch}
        style={{ marginBottom: 8 }}
      />
      <Answer load={load}>
        {({ items }) => (
          <>
            {items.length === 0 && (
              <EmptyState
                title={tr('No contracts here.')}
                body={tr(
                  'Make a yearly contract for an appliance: the visits are planned for you.',
                )}
              />
            )}
            {items.map((contract) => {
              const { visitsDone = 0, visitsTotal = 0, visitsOverdue = 0 } = contract
              return (
                <DocRow
                  key={contract.id}
                  title={dotted([contract.number, contract.clientName])}
                  sub={dotted([
                    contract.appliance,
                    `${tr('Ends')} ${fmtDay(contract.endOn)}`,
                    `${visitsDone}/${visitsTotal}`,
                    visitsOverdue > 0 && trf('{0} late', visitsOverdue),
                  ])}
                  amount={formatPaise(contract.amountPaise)}
                  tag={statusTag(contract.status)}
                  onPress={() => onOpen(contract.id)}
                />
              )
            })}
            {load.hasMore && (
              <Btn kind="ghost" label={tr('Show more')} onPress={() => void load.more()} />
            )}
          </>
        )}
      </Answer>
    </>
  )
}
