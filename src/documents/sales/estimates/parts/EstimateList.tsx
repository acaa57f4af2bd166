/*
 * Draws the estimates of one kind as rows beneath a set of status filters. It holds no state: the
 * parent owns the loaded list and the chosen filter, and hears of a new filter, an opened row or a
 * wish for a new estimate through the callbacks. A row opens its estimate for reading, and its
 * menu can open the same estimate for editing.
 */
import { formatPaise } from '#/billing/units'
import { tr, trc } from '#/i18n/tr'
import { DocActions } from '#/sell/issued/share/DocActions'
import { useTemplate } from '#/trade/useTemplate'
import { dotted } from '#/ui/dotted'
import { Chips } from '#/ui/doc/Chips'
import { DocRow } from '#/ui/doc/DocRow'
import { fmtDay } from '#/ui/doc/fmtDay'
import { estimateActions } from '#/documents/rules/documentStates'
import type { LoadState } from '#/ui/page/useLoad'
import type { Estimate, EstimateKind, EstimateStatus } from '#/documents/sales/client'
import { ListRows } from '#/documents/sales/parts/ListRows'
import { partyName } from '#/documents/sales/rules/partyName'
import { estimateDoc } from '../rules/estimateDoc'
import { kindWords } from '../rules/kindWords'
import { statusTag } from '../rules/statusTag'

/**
 * 'ALL' is not a status, so whoever loads the list has to turn it into no filter.
 */
export type EstimateFilter = EstimateStatus | 'ALL'

interface EstimateListProps {
  kind: EstimateKind
  /**
   * Without `setData` the list can be shown and reloaded here but not overwritten.
   */
  list: Omit<LoadState<{ items: readonly Estimate[] }>, 'setData'>
  filter: EstimateFilter
  onFilter: (filter: EstimateFilter) => void
  onOpen: (id: string, edit: boolean) => void
  onNew: () => void
}

export function EstimateList(props: EstimateListProps) {
  const { kind, list, filter, onFilter, onOpen, onNew } = props
  const words = kindWords(kind, useTemplate().words.estimateAbout)
  // The chips stand in this order. 'Billed' is translated with the context 'sale', as the bare
  // word may need another translation elsewhere.
  const filters: readonly (readonly [EstimateFilter, string])[] = [
    ['ALL', tr('All')],
    ['DRAFT', tr('Draft')],
    ['SENT', tr('Sent')],
    ['ACCEPTED', tr('Accepted')],
    ['CONVERTED', trc('sale', 'Billed')],
    ['DECLINED', tr('Declined')],
    ['CANCELLED', tr('Cancelled')],
  ]
  return (
    <>
      <Chips options={filters} value={filter} onChange={onFilter} />
      <ListRows
        list={list}
        of={filter}
        empty={{
          title: words.emptyTitle,
          body: words.emptyBody,
          actionLabel: words.newBtn,
          onAction: onNew,
        }}
        renderRow={(estimate) => {
          const { id, status, estimateNumber, estimateDate, convertedInvoiceId } = estimate
          // The status does not decide alone: the bill made from the estimate counts too. Where
          // 'edit' is not among the actions, `onEdit` is left undefined.
          const mayEdit = estimateActions(status, convertedInvoiceId).includes('edit')
          return (
            <DocRow
              key={id}
              title={partyName(estimate.buyerSnapshot, tr('Customer'))}
              sub={dotted([
                words.one,
                estimateNumber ?? tr('Not numbered yet'),
                fmtDay(estimateDate),
              ])}
              amount={formatPaise(estimate.totalPaise)}
              tag={statusTag(status)}
              onPress={() => onOpen(id, false)}
              right={
                <DocActions
                  variant="dots"
                  doc={estimateDoc(estimate, words.noun)}
                  onEdit={mayEdit ? () => onOpen(id, true) : undefined}
                />
              }
            />
          )
        }}
      />
    </>
  )
}
