import { StyleSheet } from 'react-native'
import { formatPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { Words } from '#/ui/Words'
import { Btn } from '#/ui/compact/Btn'
import { Row } from '#/ui/form/Row'
import type { LineDraft } from '../client'

interface PaysDebtProps {
  draft: LineDraft
  isOn: boolean
  onChange: (isOn: boolean) => void
}

/** What a line pays of the shop's own debts. As an expense it would be a cost a second time, and still be owed. */
export function PaysDebt({ draft: { amountPaise, owed, loan }, isOn, onChange }: PaysDebtProps) {
  if (!owed && !loan) return null
  return (
    <>
      {loan && isOn && <Row label={tr('Instalment of the loan')} value={loan.lenderName} />}
      {owed && isOn && (
        <>
          <Row label={trf('Owed to {0}', owed.to.name)} value={formatPaise(owed.owedPaise)} />
          {owed.parts.map(({ billNumber, isOpening, amountPaise: paise }, at) => (
            <Row
              // The parts of one answer keep their places.
              key={at}
              label={isOpening ? tr('Opening balance') : trf('Bill {0}', billNumber ?? '—')}
              value={formatPaise(paise)}
            />
          ))}
          {amountPaise > owed.owedPaise && (
            <Words tone="danger">
              {tr(
                'That is less than this line. A bill is missing, or this was for something else.',
              )}
            </Words>
          )}
        </>
      )}
      <Btn
        kind="ghost"
        label={isOn ? tr('It was for something else') : tr('Put it against what you owe')}
        onPress={() => onChange(!isOn)}
        style={styles.button}
      />
    </>
  )
}

const styles = StyleSheet.create({ button: { marginTop: 6, marginBottom: 14 } })
