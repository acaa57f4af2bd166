/*
 * Lists the contracts under one filter, with a search box, and reports the id of the pressed row
 * to its parent. SearchList supplies the search text and the page, and listAmcContracts turns them
 * into the request.
 */
import { formatPaise } from '#/billing/units'
import { SearchList } from '#/desks/kit/SearchList'
import { tr, trf } from '#/i18n/tr'
import { DocRow } from '#/ui/doc/DocRow'
import { fmtDay } from '#/ui/doc/fmtDay'
import { dotted } from '#/ui/dotted'
import { listAmcContracts } from '../client'
import type { AmcFilter } from '../rules/contract'
import { contractTag } from './statusTag'

interface ContractListProps {
  filter: AmcFilter
  onOpen: (id: string) => void
}

/**
 * The filter is also passed as question, because read is a new function on each render and cannot
 * show by itself that the filter changed. The counts are optional on a contract and fall back to
 * 0; with 1 of 4 visits done and 2 overdue a row says "1/4" and "2 late".
 */
export const ContractList = ({ filter, onOpen }: ContractListProps) => (
  <SearchList
    placeholder={tr('Number, appliance, address or serial')}
    read={(search, page) => listAmcContracts({ filter, search, page })}
    question={filter}
    empty={{
      title: tr('No contracts here.'),
      body: tr('Make a yearly contract for an appliance: the visits are planned for you.'),
    }}
    renderItem={({ visitsDone = 0, visitsTotal = 0, visitsOverdue = 0, ...contract }) => (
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
        tag={contractTag(contract)}
        onPress={() => onOpen(contract.id)}
      />
    )}
  />
)
