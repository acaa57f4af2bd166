/*
 * Draws up to two boxes for an issued bill: one for the vehicle number of the bill itself, one for
 * the registration number among its trade fields. Each has its own condition, so both, one or
 * neither may show. A change reports its own half to onChange, and the caller has to merge it with
 * the rest.
 */
import { tellsTransport } from '#/billing/transportFields'
import { transportOf } from '#/documents/server-bills/rules/transport'
import { tr } from '#/i18n/tr'
import { billLeaks, NOTHING_HELD } from '#/sell/bill/rules/billLeaks'
import { billTradePlan } from '#/sell/bill/rules/billTradePlan'
import { FieldBox } from '#/trade/parts/FieldBox'
import type { FieldValues } from '#/trade/rules/withField'
import { useTradeView } from '#/trade/useTradeView'
import { Input } from '#/ui/doc/Input'
import type { ServerInvoice } from './rules/issuedBill'

interface Vehicle {
  vehicleNumber: string
  tradeFields: FieldValues
}

interface VehicleNumberProps extends Vehicle {
  bill: ServerInvoice
  disabled: boolean
  onChange: (typed: Partial<Vehicle>) => void
}

/** The lorry that took the goods, and the car that was worked on, where the bill's form asks for them. */
export function VehicleNumber(props: VehicleNumberProps) {
  // The two boxes are disabled differently: Input through editable, FieldBox by dropping its
  // changes before they reach onChange.
  const { bill, vehicleNumber, tradeFields, disabled, onChange } = props
  const view = useTradeView()
  // Read from the saved bill, not from the text being typed, so emptying the box does not alter
  // this entry.
  const holds = { ...NOTHING_HELD, transport: tellsTransport(transportOf(bill)) }
  const car = billTradePlan(view, tradeFields).vehicle.filter(({ key }) => key === 'vehicleRegNo')
  return (
    <>
      {billLeaks(view, holds).transport && (
        <Input
          placeholder={tr('Vehicle number')}
          autoCapitalize="characters"
          maxLength={20}
          editable={!disabled}
          value={vehicleNumber}
          onChangeText={(text) => onChange({ vehicleNumber: text })}
        />
      )}
      {car.length > 0 && (
        <FieldBox
          fields={car}
          value={tradeFields}
          onChange={(values) => disabled || onChange({ tradeFields: values })}
        />
      )}
    </>
  )
}
