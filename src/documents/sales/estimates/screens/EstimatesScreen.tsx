/*
 * Shows quotations, estimates or proformas as a list with the opened record or a form for a new
 * one. The kind and the filter decide what is loaded, and useOpenRecord holds what is open: 'new',
 * an id with its edit flag, or nothing. Saving in the form and changing a record end in the same
 * handler, which shows the record for reading and loads the list again. When offline, a note
 * replaces the list, while the record part stays.
 */
import { useState } from 'react'
import { tr } from '#/i18n/tr'
import { useTemplate } from '#/trade/useTemplate'
import { DocFrame } from '#/ui/doc/DocFrame'
import { Note } from '#/ui/doc/Note'
import { useLoadOnline } from '#/ui/page/useLoadOnline'
import { ListAndRecord } from '#/ui/panes/ListAndRecord'
import { type Estimate, type EstimateKind, listEstimates } from '#/documents/sales/client'
import { type EstimateFilter, EstimateList } from '../parts/EstimateList'
import { useOpenRecord } from '#/documents/sales/parts/useOpenRecord'
import type { EstimateJob } from '../rules/estimateStart'
import { kindWords } from '../rules/kindWords'
import { EstimateDetail, type EstimateWays, offlineWords } from './EstimateDetail'
import { EstimateForm } from './EstimateForm'

interface EstimatesScreenProps extends EstimateWays {
  kind?: EstimateKind | undefined
  /** The same for as long as the screen is open. */
  visit: object
  onBack: () => void
  /** A new one, filled in by the assistant. */
  start?: Readonly<Record<string, unknown>> | undefined
  job?: EstimateJob | undefined
  openId?: string | undefined
  openEdit?: boolean | undefined
}

/** What a customer is given before a bill: quotations, estimates or proforma invoices. */
export function EstimatesScreen(props: EstimatesScreenProps) {
  const { kind = 'QUOTATION', visit, onBack, start, job, openId, openEdit = false, ...ways } = props
  const words = kindWords(kind, useTemplate().words.estimateAbout)
  const [filter, setFilter] = useState<EstimateFilter>('ALL')
  // 'ALL' belongs to the filter alone: listEstimates gets undefined for it.
  const list = useLoadOnline(
    () => listEstimates(filter === 'ALL' ? undefined : filter, kind),
    [filter, kind],
  )
  const { online, reload } = list
  // An id goes before start and job. An empty object counts as a start, so `{}` still asks for the
  // form.
  const first = openId ? { id: openId, edit: openEdit } : start || job ? 'new' : null
  const { open, isFirst, show, choose, back } = useOpenRecord(visit, first)
  const changed = ({ id }: Estimate) => {
    show({ id, edit: false })
    void reload()
  }
  // Only the first form gets start and job, so a later new one begins without them. The detail's
  // key holds the edit flag: going from "e1 false" to "e1 true" mounts it afresh and drops its
  // local state.
  const record =
    open === 'new' ? (
      <EstimateForm
        kind={kind}
        start={isFirst ? start : undefined}
        job={isFirst ? job : undefined}
        online={online}
        onBack={back}
        onSaved={changed}
      />
    ) : (
      open && (
        <EstimateDetail
          key={`${open.id} ${open.edit}`}
          {...ways}
          id={open.id}
          kind={kind}
          isEditing={open.edit}
          onBack={back}
          onEdit={() => show({ id: open.id, edit: true })}
          onChanged={changed}
        />
      )
    )
  return (
    <ListAndRecord
      list={
        <DocFrame
          title={words.plural}
          sub={words.sub}
          onBack={onBack}
          online={online}
          action={{ label: tr('New'), onPress: () => choose('new') }}
        >
          {online ? (
            <EstimateList
              kind={kind}
              list={list}
              filter={filter}
              onFilter={setFilter}
              onOpen={(id, edit) => choose({ id, edit })}
              onNew={() => choose('new')}
            />
          ) : (
            <Note>{offlineWords(words.plural)}</Note>
          )}
        </DocFrame>
      }
      record={record}
      onClose={back}
    />
  )
}
