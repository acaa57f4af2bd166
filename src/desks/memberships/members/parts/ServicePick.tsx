/*
 * Lets the user choose the service that a fee is billed on, as a row of chips. It tells three
 * cases apart: services still loading, none there, and some to choose from. Where `none` is given,
 * a first chip stands for no service at all.
 */
import { View } from 'react-native'
import { useServices } from '#/billing/services'
import { tr } from '#/i18n/tr'
import { LoadingRows } from '#/ui/compact/LoadingRows'
import { Chips } from '#/ui/doc/Chips'
import { FormLabel } from '#/ui/form/FormLabel'
import { Words } from '#/ui/Words'

interface ServicePickProps {
  label: string
  value: string | null
  onChange: (id: string | null) => void
  problem?: string | undefined
  /** What the choice without a service is called, where there may be none. */
  none?: string
}

/** A service that a fee is billed on. */
export function ServicePick({ label, value, onChange, problem, none }: ServicePickProps) {
  const services = useServices()
  // While loading, this is an empty list, which is why the hint below also asks whether `services`
  // is there. A service Tuition with the code 1234 reads "Tuition · SAC 1234"; without a code,
  // just its name.
  const offered = (services ?? []).map(
    ({ id, name, sacCode }) => [id, sacCode ? `${name} · SAC ${sacCode}` : name] as const,
  )
  // Chips works with strings, while the caller wants null for no service, so null becomes an empty
  // id on the way in and an empty id becomes null on the way out. The request to add a service
  // appears only where one is required.
  return (
    <View style={{ marginTop: 8 }}>
      <FormLabel>{label}</FormLabel>
      {services === undefined ? (
        <LoadingRows rows={1} />
      ) : (
        <Chips
          options={none === undefined ? offered : [['', none] as const, ...offered]}
          value={value ?? ''}
          onChange={(id) => onChange(id || null)}
        />
      )}
      {services !== undefined && offered.length === 0 && none === undefined && (
        <Words>{tr('No service yet. Add one under Services first.')}</Words>
      )}
      {problem !== undefined && <Words tone="danger">{problem}</Words>}
    </View>
  )
}
