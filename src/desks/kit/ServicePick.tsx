/*
 * Lets one service be chosen in one of three ways, by how many there are. With none and no value
 * it offers to make the first; a few can stand side by side as chips; otherwise a box opens a
 * sheet with a search. Each way ends in `onChange`, and a service made here is chosen at once.
 */
import { useCallback, useMemo, useState } from 'react'
import { View } from 'react-native'
import { matchesService, type ServiceItem } from '#/billing/serviceItem'
import { useServices } from '#/billing/services'
import { formatPaise } from '#/billing/units'
import { tr } from '#/i18n/tr'
import { Chips } from '#/ui/doc/Chips'
import { ChoiceBox } from '#/ui/doc/ChoiceBox'
import { DocRow } from '#/ui/doc/DocRow'
import { Note } from '#/ui/doc/Note'
import { SearchList } from '#/ui/doc/SearchList'
import { dotted } from '#/ui/dotted'
import { FormLabel } from '#/ui/form/FormLabel'
import { Sheet } from '#/ui/surfaces/Sheet'
import { Words } from '#/ui/Words'
import { AddService } from './AddService'
import type { PickedService } from './rules/picks'

interface ServicePickProps {
  label: string
  value: string | null
  /**
   * Both are null when the choice is emptied. The service comes along so that the caller has its
   * name without looking it up.
   */
  onChange: (id: string | null, service: PickedService | null) => void
  problem?: string | undefined
  /** What an empty one says. */
  hint?: string
  /** None is a choice, too. */
  isOptional?: boolean
  /** Of one that the shop has no more. */
  name?: string | undefined
  /** What a few services are offered with, side by side; more than that, or without it, are chosen from a list. */
  chips?: 'sac' | 'price'
  /** What to make, where there is none yet. */
  first?: string
}

/** More would fill the form. */
const MOST_CHIPS = 12

/**
 * Only null means no price: a price of 0 is still formatted and shown.
 */
const priceOf = ({ sellingPricePaise: paise }: ServiceItem): string | undefined =>
  paise === null ? undefined : formatPaise(paise)
const sacOf = ({ sacCode }: ServiceItem): string | undefined =>
  sacCode ? `SAC ${sacCode}` : undefined

/** One of the shop's services, found by its name, or a new one: `<ServicePick {...form.of('serviceItemId')} />`. */
export function ServicePick({
  label,
  value,
  onChange,
  problem,
  hint = tr('Choose a service'),
  isOptional = false,
  name = '',
  chips,
  first,
}: ServicePickProps) {
  // The sheet's state and its search belong together: choosing or closing resets both.
  const [isOpen, setOpen] = useState(false)
  const [search, setSearch] = useState('')
  /** It is in the list as soon as that has been read again. */
  const [made, setMade] = useState<PickedService | null>(null)
  // Null means that the services have not been loaded, an empty list that there are none. The
  // first leads to the box and a sheet that says so, the second to the form for a first service.
  const services = useServices()
  const found = useMemo(
    () => services?.filter((service) => matchesService(search, service)),
    [services, search],
  )
  // Kept stable by `useCallback`, so that `renderRow`, which depends on it, changes only when
  // `onChange` does.
  const pick = useCallback(
    ({ id, name }: PickedService) => {
      // A new object with just these two, though a row hands in a whole `ServiceItem`.
      onChange(id, { id, name })
      setOpen(false)
      setSearch('')
    },
    [onChange],
  )
  const renderRow = useCallback(
    (service: ServiceItem) => (
      <DocRow
        title={service.name}
        sub={sacOf(service)}
        amount={priceOf(service)}
        onPress={() => pick(service)}
      />
    ),
    [pick],
  )
  // The list comes before `made`, so once it has been read again its own entry is used. An id
  // found in neither falls back to `name` in the box, and to "Service" if that is empty.
  const chosen = [...(services ?? []), ...(made ? [made] : [])].find(({ id }) => id === value)
  // Used in all places where a service can be made. What was searched for in vain becomes the name
  // to begin with.
  const add = (
    <AddService
      name={search.trim()}
      onMade={(service) => {
        // Until the list has the new id, this gives the box its name; without it the box would say
        // `name` or "Service".
        setMade(service)
        pick(service)
      }}
    />
  )
  // The order of the cases counts: no services at all is asked before the chips, as 0 would pass
  // their limit as well. With `chips` set, 12 services are drawn side by side and 13 go to the box
  // and its sheet.
  return (
    <View style={{ marginTop: 4, marginBottom: 6, gap: 3 }}>
      <FormLabel>{label}</FormLabel>
      {services?.length === 0 && !value ? (
        <>
          {first !== undefined && <Note>{first}</Note>}
          {add}
        </>
      ) : chips && services && services.length <= MOST_CHIPS ? (
        <>
          <Chips
            options={[
              ...(isOptional ? [['', hint] as const] : []),
              ...services.map((service) => {
                const more = chips === 'sac' ? sacOf(service) : priceOf(service)
                // `as const` keeps this a pair of id and words; otherwise it would be typed as an
                // array of any length.
                return [service.id, dotted([service.name, more])] as const
              }),
            ]}
            value={value ?? ''}
            onChange={(id) => onChange(id || null, services.find((one) => one.id === id) ?? null)}
          />
          {add}
        </>
      ) : (
        <ChoiceBox
          text={value === null ? undefined : (chosen?.name ?? (name || tr('Service')))}
          hint={hint}
          onPress={() => setOpen(true)}
          onEmpty={isOptional ? () => onChange(null, null) : undefined}
        />
      )}
      {problem !== undefined && <Words tone="danger">{problem}</Words>}
      <Sheet
        tall
        visible={isOpen}
        title={label}
        onClose={() => {
          // Closing without a choice clears the search too, so the next opening begins with the
          // full list and no name for a new service.
          setOpen(false)
          setSearch('')
        }}
      >
        <SearchList
          placeholder={tr('Find a service')}
          search={search}
          onSearch={setSearch}
          items={services === null ? [] : found}
          nothing={
            services === null
              ? tr('The services are not on this phone yet. Connect once to load them.')
              : tr('No service found.')
          }
          renderRow={renderRow}
        >
          {add}
        </SearchList>
      </Sheet>
    </View>
  )
}
