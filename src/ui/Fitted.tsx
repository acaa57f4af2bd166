import { type ComponentRef, useLayoutEffect, useRef } from 'react'
import { Text, type TextProps } from 'react-native'
import { fitWords } from '#/platform/fitWords'

interface FittedProps extends Omit<TextProps, 'numberOfLines' | 'minimumFontScale' | 'onLayout'> {
  /** The smallest part of its size that still reads well. */
  least?: number
}

/** One line that shrinks where it has too little room, as an amount must be read whole. */
export function Fitted({ least = 0.5, ...text }: FittedProps) {
  const words = useRef<ComponentRef<typeof Text>>(null)
  const fit = () => fitWords(words.current, least)
  useLayoutEffect(fit)
  return (
    <Text
      {...text}
      ref={words}
      numberOfLines={1}
      adjustsFontSizeToFit
      minimumFontScale={least}
      onLayout={fit}
    />
  )
}
