import { useState } from 'react'
import { tr } from '#/i18n/tr'
import { is403 } from '#/net/refusals'
import { useConnection } from '#/store/useConnection'
import { ScreenState } from '#/ui/compact/ScreenState'
import { Btn } from '#/ui/doc/Btn'
import { BtnRow } from '#/ui/doc/BtnRow'
import { Card } from '#/ui/doc/Card'
import { Input } from '#/ui/doc/Input'
import { Note } from '#/ui/doc/Note'
import { Section } from '#/ui/doc/Section'
import { Body } from '#/ui/page/Body'
import { useLoad } from '#/ui/page/useLoad'
import { getVehicleHistory, type VehicleHistory } from '../client'
import { regNoReady } from '../rules/reminder'
import { BillCard } from './BillCard'

interface HistoryProps {
  regNo: string | undefined
  onOpenInvoice: (id: string) => void
}

/** All that was ever done to a vehicle, by its number. */
export function History({ regNo = '', onOpenInvoice }: HistoryProps) {
  const { online } = useConnection()
  const [typed, setTyped] = useState(regNo)
  const [shown, setShown] = useState(regNoReady(regNo) ? regNo.trim() : '')
  const history = useLoad(shown ? () => getVehicleHistory(shown) : null, [shown])
  const isReady = regNoReady(typed)
  const show = () => {
    if (!isReady) return
    if (typed.trim() === shown) void history.reload()
    else setShown(typed.trim())
  }
  const { data, error, loading, reload } = history
  return (
    <>
      <Input
        placeholder={tr('Vehicle no. (e.g. GJ01AB1234)')}
        name={tr('Vehicle no.')}
        autoCapitalize="characters"
        maxLength={20}
        returnKeyType="search"
        value={typed}
        onChangeText={setTyped}
        onSubmitEditing={show}
      />
      {typed.trim() !== '' && !isReady && (
        <Body dim>{tr('Type at least 4 letters or digits of the vehicle number.')}</Body>
      )}
      <BtnRow>
        <Btn flex={1} label={tr('Show')} disabled={!isReady || !online} onPress={show} />
      </BtnRow>
      {!shown && <Note>{tr('Type a vehicle number to see every bill and job order for it.')}</Note>}
      {is403(error) ? (
        <Note>
          {tr(
            'Vehicle history is part of the Workshop section. Switch it on in Your business to use it.',
          )}
        </Note>
      ) : (
        shown !== '' &&
        (online || data) && (
          <ScreenState
            loading={loading && !data}
            error={data ? undefined : error}
            onRetry={() => void reload()}
            skeletonRows={3}
            isEmpty={data?.bills.length === 0}
            empty={{
              title: tr('No bills for this vehicle yet'),
              body: tr('Bills that name this vehicle number show here.'),
            }}
          >
            {data && <Found history={data} onOpenInvoice={onOpenInvoice} />}
          </ScreenState>
        )
      )}
    </>
  )
}

interface FoundProps {
  history: VehicleHistory
  onOpenInvoice: (id: string) => void
}

function Found({ history, onOpenInvoice }: FoundProps) {
  const { regNo, make, model, bills } = history
  return (
    <>
      <Card gap={4}>
        <Body strong>{regNo}</Body>
        <Body dim>{[make, model].filter(Boolean).join(' ') || tr('Make and model not saved')}</Body>
      </Card>
      <Section>{tr('BILLS')}</Section>
      {bills.length === 0 && <Note>{tr('No bills for this vehicle yet')}</Note>}
      {bills.map((bill) => (
        <BillCard key={bill.id} bill={bill} onOpenInvoice={onOpenInvoice} />
      ))}
    </>
  )
}
