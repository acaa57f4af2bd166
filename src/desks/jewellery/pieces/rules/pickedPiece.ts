/*
 * Brings a registered tag into the form the list of pieces uses, and turns a listed piece into
 * what is sent.
 */
import type { RegisterTag } from '#/desks/jewellery/tags/client'
import type { SentPiece } from '#/desks/jewellery/pieces/client'

/** A piece that is about to leave the shop. */
export interface PickedPiece {
  /**
   * Null for a piece that is not from the register.
   */
  tagId: string | null
  description: string
  purity: string
  netG: string
}

export const pieceOfTag = ({
  id,
  productName,
  tagNo,
  purity,
  netWt,
}: RegisterTag): PickedPiece => ({
  tagId: id,
  description: `${productName} ${tagNo}`.trim(),
  purity,
  netG: netWt,
})

/**
 * A registered piece goes as its id alone.
 */
export const sentPiece = ({ tagId, description, purity, netG }: PickedPiece): SentPiece =>
  tagId === null ? { description, netG, ...(purity && { purity }) } : { tagId }
