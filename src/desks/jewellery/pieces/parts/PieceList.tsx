/*
 * Edits a list of pieces that its parent owns, adding each by a tag lookup or from a written
 * description, purity and weight. Tags are looked up in the background, so several can be under
 * way while the next is entered. A ref carries the newest list between those lookups, because the
 * value each of them saw at its start may be old by the time it ends. A tag that fails stays
 * visible as a row of its own. Whatever is typed, being looked up or failed is reported to the
 * parent as waiting.
 */
import { useEffect, useRef, useState } from 'react'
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
  /** Told of a piece that was scanned or typed and is not on the list; empty for none. */
  onWaiting: (name: string) => void
  problem?: string | undefined
}

/** A tag that could not be put on the list. */
interface Missed {
  code: string
  why: string
}

/**
 * Has no purity on purpose: spreading it over the typed values clears the other boxes and leaves
 * the purity for the next piece.
 */
const BLANK = { tagNo: '', description: '', netG: '' }

/** The pieces that leave the shop together, each by its tag or written down. */
export function PieceList({ label, value, onChange, onWaiting, problem }: PieceListProps) {
  const pieces = value ?? []
  // Two tags may be looked up at once: the second must find the first.
  const latest = useRef(pieces)
  // Without a dependency list this runs after every render, so the ref also follows a removal or
  // any other change that comes from the parent.
  useEffect(() => {
    latest.current = pieces
  })
  const [typed, setTyped] = useState({ ...BLANK, purity: '22K' })
  const [failure, setFailure] = useState('')
  const [asked, setAsked] = useState<readonly string[]>([])
  const [missed, setMissed] = useState<readonly Missed[]>([])
  const { tagNo, description, purity, netG } = typed
  // The first non-empty one names the waiting piece, and an empty string means none. With an empty
  // tag box and 'T1' being looked up, it is 'T1', even if a description is typed. Purity is not
  // counted, since it starts as 22K and would make the list look unfinished from the beginning.
  const waiting = tagNo || asked[0] || missed[0]?.code || description || netG
  useHeld(waiting ? 'typed' : null)
  useEffect(() => onWaiting(waiting), [waiting, onWaiting])

  const box = (name: keyof typeof TYPED_PIECE) => ({
    field: TYPED_PIECE[name],
    label: tr(TYPED_PIECE[name].label),
    value: typed[name],
    // Updates from the current state, because a finished scan and lookUp can both change the boxes
    // before the next render.
    onChange: (text: string) => setTyped((now) => ({ ...now, [name]: text })),
  })
  const put = (piece: PickedPiece) => {
    // The ref is extended before the parent renders again. If tags A and B arrive in between, the
    // first call passes on [A] and the second [A, B]; starting from pieces, the second would lose
    // A.
    latest.current = [...latest.current, piece]
    onChange(latest.current)
  }
  const without = (code: string) => setMissed((now) => now.filter((one) => one.code !== code))
  const lookUp = async (code: string) => {
    // The box is free for the next tag at once.
    setTyped((now) => ({ ...now, tagNo: '' }))
    // A new try removes the row of the earlier failure, so a code does not stand there as missed
    // while it is being asked for again.
    without(code)
    setAsked((now) => [...now, code])
    const miss = (why: string) => setMissed((now) => [...now, { code, why }])
    try {
      const tag = await getOrnamentTagByNo(code)
      // Tested after the wait and against the ref, so a tag added meanwhile is found. The id is
      // compared, not the code as it was entered.
      const isThere = latest.current.some(({ tagId }) => tagId === tag.id)
      if (isThere) setFailure(tr('That tag is already on the list'))
      else put(pieceOfTag(tag))
    } catch (error) {
      // The code and its reason remain until the user removes the row or asks again, and until
      // then the piece counts as waiting.
      miss(tagFailure(error, code))
    }
    // Reached after success, duplicate and failure alike, as the catch above lets the function go
    // on.
    setAsked((now) => now.filter((one) => one !== code))
  }
  const add = () => {
    setFailure('')
    const code = tagNo.trim()
    // A tag number takes precedence over the written boxes, which are hidden as long as one is
    // typed. The lookup is not awaited, so the box can take the next tag.
    if (code) void lookUp(code)
    else if (gramsToMg(netG) === null) setFailure(tr('Type the weight in grams, like 10.250.'))
    else {
      put({ tagId: null, description: description.trim(), purity, netG: netG.trim() })
      // The next piece is mostly of the same purity.
      setTyped((now) => ({ ...now, ...BLANK }))
    }
  }
  // Needs either a tag number or both a description and a weight; purity may stay empty. The Enter
  // key gets its handler under the same condition as the button, so it cannot add what the button
  // refuses.
  const canAdd = tagNo.trim() !== '' || (description.trim() !== '' && netG.trim() !== '')
  const enter = canAdd ? add : undefined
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
            // Pressed twice, it takes one row.
            key={pieces.length}
            kind="ghost"
            label={trf('Remove {0}', piece.description)}
            onPress={() => onChange(pieces.filter((_piece, index) => index !== at))}
          />
        </View>
      ))}
      {missed.map(({ code, why }) => (
        <View key={code} style={{ gap: 4, marginBottom: 6 }}>
          <Err text={why} />
          <Btn kind="ghost" label={trf('Remove {0}', code)} onPress={() => without(code)} />
        </View>
      ))}
      <TextBox
        {...box('tagNo')}
        scan={(text) => {
          const code = text.trim().toUpperCase()
          // Once the box has taken the text.
          if (code) void Promise.resolve(code).then(lookUp)
          // The box receives this code first, and the lookup that empties it again runs just
          // after. Called directly, lookUp would clear the box before the code was put in, and the
          // code would stay there.
          return code
        }}
        onEnter={enter}
      />
      {tagNo.trim() === '' && (
        <>
          <TextBox {...box('description')} />
          <TextBox {...box('purity')} />
          <TextBox {...box('netG')} onEnter={enter} />
        </>
      )}
      <Btn
        kind="ghost"
        label={asked.length > 0 ? tr('Working…') : tr('Add piece')}
        disabled={!canAdd}
        onPress={add}
      />
      <Err text={failure || problem} />
    </>
  )
}
