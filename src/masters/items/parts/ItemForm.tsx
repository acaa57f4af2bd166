import { useEffect, useState } from 'react'
import { Text, View } from 'react-native'
import type { GstAnswerOption } from '../../../billing/rateBook'
import { lookupRate } from '../../../billing/rateClient'
import { kindOf } from '../../../billing/gstQuestions'
import { GstQuestionBox } from '../../../billing/parts/GstQuestionBox'
import { percentToBps } from '../../../billing/typedFields'
import { rupeesToPaise } from '../../../billing/units'
import { tr } from '../../../i18n/tr'
import { alert } from '../../../platform/alert'
import type { Product } from '../../../store/records/Product'
import { addProduct, HSN_RE } from '../../../store/writes/items'
import { useTrade } from '../../../trade/useTrade'
import { useTemplate } from '../../../trade/useTemplate'
import { Btn } from '../../../ui/doc/Btn'
import { Chips } from '../../../ui/doc/Chips'
import { Input } from '../../../ui/doc/Input'
import { fonts, useTheme } from '../../../ui/theme/theme'
import { type OrnamentOf, OrnamentChips } from './OrnamentChips'
import { useGstAnswer } from '../useGstAnswer'

interface ItemFormProps {
  initialName?: string | undefined
  initialUnit?: string | undefined
  /** A code that was scanned and that no item has yet. */
  initialBarcode?: string | undefined
  onSaved: (item: Product) => void
}

const PAUSE_MS = 300

const rateOf = ({ exempt, rateBps }: GstAnswerOption): string => String(exempt ? 0 : rateBps / 100)

/** Adds an item with what a bill needs of it; everything else is set on the item later. */
export function ItemForm({
  initialName = '',
  initialUnit,
  initialBarcode,
  onSaved,
}: ItemFormProps) {
  const t = useTheme()
  const { units } = useTemplate()
  const [name, setName] = useState(initialName)
  const [price, setPrice] = useState('')
  const [unit, setUnit] = useState(initialUnit?.toUpperCase() || (units[0] ?? 'PCS'))
  const [hsn, setHsn] = useState('')
  const [typedRate, setTypedRate] = useState('')
  const [legalRate, setLegalRate] = useState('')
  const [isTypingRate, setTypingRate] = useState(false)
  const [isSaving, setSaving] = useState(false)
  const isJeweller = useTrade() === 'jewellery'
  const [ornament, setOrnament] = useState<OrnamentOf | null>({ metal: 'GOLD', purity: '22K' })
  const offered = units.includes(unit) ? units : [unit, ...units]
  const pricePaise = rupeesToPaise(price)
  const { question, answer, pick } = useGstAnswer(hsn.trim(), name)
  const rate = typedRate || (answer ? rateOf(answer) : legalRate)
  const rateBps = percentToBps(rate)
  const isReady =
    name.trim() !== '' &&
    Boolean(pricePaise) &&
    HSN_RE.test(hsn.trim()) &&
    rateBps !== null &&
    (question === null || answer !== null)

  // The rate that the law has for the code, which holds until somebody types one. Who knows it need
  // not leave the code's field first: saving would wait for that without a word.
  useEffect(() => {
    const code = hsn.trim()
    setLegalRate('')
    if (!HSN_RE.test(code)) return undefined
    let isWanted = true
    const suggest = async () => {
      const found = await lookupRate(code, kindOf(code))
      const legal = found?.exempt ? 0 : found?.rateBps
      if (isWanted && typeof legal === 'number') setLegalRate(String(legal / 100))
    }
    const timer = setTimeout(() => void suggest(), PAUSE_MS)
    return () => {
      isWanted = false
      clearTimeout(timer)
    }
  }, [hsn])

  async function save(): Promise<void> {
    if (!pricePaise || rateBps === null) return
    setSaving(true)
    try {
      onSaved(
        await addProduct({
          name,
          unit,
          hsnCode: hsn.trim(),
          sellingPricePaise: pricePaise,
          gstRateBps: rateBps,
          gstVariant: answer?.variant ?? null,
          barcode: initialBarcode ?? null,
          ...(isJeweller && ornament && { tradeFields: { ...ornament } }),
        }),
      )
    } catch (error) {
      alert(
        tr('Could not save item'),
        error instanceof Error && error.message ? error.message : tr('Something went wrong'),
      )
    } finally {
      setSaving(false)
    }
  }
  return (
    <View style={{ gap: 11 }}>
      <Input
        placeholder={tr('Item name *')}
        autoCapitalize="words"
        value={name}
        onChangeText={setName}
      />
      <Input
        placeholder={tr('Selling price ₹ *')}
        keyboardType="decimal-pad"
        value={price}
        onChangeText={setPrice}
      />
      {isJeweller && <OrnamentChips value={ornament} onChange={setOrnament} />}
      <Chips options={offered.map((one) => [one, one])} value={unit} onChange={setUnit} />
      <Input
        placeholder={tr('HSN code *')}
        keyboardType="number-pad"
        maxLength={8}
        value={hsn}
        onChangeText={setHsn}
      />
      <Input
        name={tr('GST % *')}
        aria-label={tr('GST % *')}
        placeholder={(answer ? rateOf(answer) : legalRate) || tr('GST % *')}
        keyboardType="decimal-pad"
        // Found late, it must not come between the cursor and the first key: 18 would become 1818.
        value={isTypingRate ? typedRate : rate}
        onChangeText={setTypedRate}
        onFocus={() => setTypingRate(true)}
        onBlur={() => setTypingRate(false)}
      />
      {question && (
        <GstQuestionBox
          question={question.question ?? ''}
          options={question.options}
          chosen={answer?.variant ?? null}
          itemName={name}
          onPick={(option) => {
            pick(option)
            setTypedRate('')
          }}
        />
      )}
      {question && !answer && (
        <Text style={{ fontFamily: fonts.medium, fontSize: 12, color: t.warning }}>
          {tr('Answer the GST question above to save — this HSN has more than one rate.')}
        </Text>
      )}
      <Btn
        label={isSaving ? tr('Saving…') : tr('Save item')}
        disabled={isSaving || !isReady}
        onPress={() => void save()}
      />
    </View>
  )
}
