/*
 * Lets one of the shop's services be chosen from a searchable sheet. The box shows the chosen name
 * or the hint; pressing it opens the sheet, and a row hands its service to the parent, which owns
 * the value. Only the sheet's state and the search text live here, and both are reset when it
 * shuts.
 */
import { useCallback, useMemo, useState } from 'react'
import { useServices } from '#/billing/services'
import { matchesService, type ServiceItem } from '#/billing/serviceItem'
import { formatPaise } from '#/billing/units'
import { tr } from '#/i18n/tr'
import { ChoiceBox } from '#/ui/doc/ChoiceBox'
import { DocRow } from '#/ui/doc/DocRow'
import { SearchList } from '#/ui/doc/SearchList'
import { Sheet } from '#/ui/surfaces/Sheet'
import { Words } from '#/ui/Words'
import type { ServicePick } from '../rules/boxes'

interface ServiceFieldProps {
  /** What to choose, while nothing is. */
  hint: string
  value: ServicePick | null
  /**
   * Gets the id and name only; the price in the list is there to help choosing and is not passed
   * on.
   */
  onChange: (service: ServicePick) => void
  /** Where none is a choice too. */
  onEmpty?: (() => void) | undefined
  problem?: string | undefined
}

/** One of the shop's services, found by its name. */
export function ServiceField({ hint, value, onChange, onEmpty, problem }: ServiceFieldProps) {
  const [isOpen, setOpen] = useState(false)
  const [search, setSearch] = useState('')
  const services = useServices()
  // Empty both while services load and when nothing matches. That is why the list below is given
  // undefined during loading: it would otherwise say 'No service found.' too early.
  const found = useMemo(
    () => (services ?? []).filter((service) => matchesService(search, service)),
    [services, search],
  )
  // Clears the search as well, so the sheet next opens with the full list.
  const close = () => {
    setOpen(false)
    setSearch('')
  }
  // Kept the same between renders while onChange is the same. It sets the state directly instead
  // of calling close, which is a new function on each render and would defeat that.
  const renderRow = useCallback(
    ({ id, name, sellingPricePaise }: ServiceItem) => (
      <DocRow
        title={name}
        amount={sellingPricePaise === null ? undefined : formatPaise(sellingPricePaise)}
        onPress={() => {
          onChange({ id, name })
          setOpen(false)
          setSearch('')
        }}
      />
    ),
    [onChange],
  )
  return (
    <>
      <ChoiceBox text={value?.name} hint={hint} onPress={() => setOpen(true)} onEmpty={onEmpty} />
      {problem !== undefined && <Words tone="danger">{problem}</Words>}
      <Sheet tall visible={isOpen} title={hint} onClose={close}>
        <SearchList
          placeholder={tr('Find a service')}
          search={search}
          onSearch={setSearch}
          items={services === undefined ? undefined : found}
          nothing={tr('No service found.')}
          renderRow={renderRow}
        />
      </Sheet>
    </>
  )
}
