import { useState } from 'react'
import { View } from 'react-native'
import { gramsToMg } from '#/billing/jewelleryPrice'
import { Err } from '#/desks/kit/Err'
import { TextBox } from '#/desks/kit/TextBox'
import { tr, trf } from '#/i18n/tr'
import { Btn } from '#/ui/doc/Btn'
import { KV } from '#/ui/doc/KV'
import { Section } from '#/ui/doc/Section'
import { useHeld } from '#/ui/page/leaving'
import { getOrnamentTagByNo } from '#/desks/jewellery/tags/client'
import { tagFailure } from '#/desks/jewellery/tagFailure'
import { TYPED_PIECE } from '../rules/boxes'
import { type PickedPiece, pieceOfTag } from '../rules/pickedPiece'

interface PieceListProps {
  label: string
  value: readonly PickedPiece[] | null
  onChange: (pieces: readonly PickedPiece[]) => void
  problem?: string | undefined
}

const BLANK = { tagNo: '', description: '', netG: '' }

/** The pieces that leave the shop together, each by its tag or written down. */
export function PieceList({ label, value, onChange, problem }: PieceListProps) {
  const pieces = value ?? []
  const [typed, setTyped] = useState({ ...BLANK, purity: '22K' })
  const [failure, setFailure] = useState('')
  const [isLooking, setLooking] = useState(false)
  const { tagNo, description, purity, netG } = typed
  useHeld(tagNo || description || netG ? 'typed' : null)

  const box = (name: keyof typeof TYPED_PIECE) => ({
    field: TYPED_PIECE[name],
    label: tr(TYPED_PIECE[name].label),
    value: typed[name],
    onChange: (text: string) => setTyped((now) => ({ ...now, [name]: text })),
  })
  const take = (piece: PickedPiece) => {
    onChange([...pieces, piece])
    // The next piece is mostly of the same purity.
    setTyped((now) => ({ ...now, ...BLANK }))
  }
  const add = async () => {
    setFailure('')
    const code = tagNo.trim()
    if (!code) {
      if (gramsToMg(netG) === null) setFailure(tr('Type the weight in grams, like 10.250.'))
      else take({ tagId: null, description: description.trim(), purity, netG: netG.trim() })
      return
    }
    setLooking(true)
    try {
      const tag = await getOrnamentTagByNo(code)
      if (pieces.some(({ tagId }) => tagId === tag.id)) {
        setFailure(tr('That tag is already on the list'))
      } else take(pieceOfTag(tag))
    } catch (error) {
      setFailure(tagFailure(error, code))
    }
    setLooking(false)
  }
  const canAdd = tagNo.trim() !== '' || (description.trim() !== '' && netG.trim() !== '')
  return (
    <>
      <Section>{label}</Section>
      {pieces.map((piece, at) => (
        <View key={`${piece.tagId ?? ''} ${at}`} style={{ gap: 4, marginBottom: 6 }}>
          <KV
            label={piece.description}
            value={[piece.purity, trf('{0} g', piece.netG)].filter(Boolean).join(' · ')}
          />
          <Btn
            kind="ghost"
            label={trf('Remove {0}', piece.description)}
            onPress={() => onChange(pieces.filter((_piece, index) => index !== at))}
          />
        </View>
      ))}
      <TextBox {...box('tagNo')} scan={(code) => code.trim().toUpperCase()} />
      {tagNo.trim() === '' && (
        <>
          <TextBox {...box('description')} />
          <TextBox {...box('purity')} />
          <TextBox {...box('netG')} />
        </>
      )}
      <Btn
        kind="ghost"
        label={isLooking ? tr('Working…') : tr('Add piece')}
        disabled={!canAdd || isLooking}
        onPress={() => void add()}
      />
      <Err text={failure || problem} />
    </>
  )
}
