import { generate } from 'lean-qr'
import { qrPath } from '#/sell/till/rules/qrPath'

/** A text as the path that paper and screens draw of its code. */
export function qrCode(text: string): ReturnType<typeof qrPath> {
  const code = generate(text)
  return qrPath(
    Array.from({ length: code.size ** 2 }, (_, at) =>
      code.get(at % code.size, Math.floor(at / code.size)),
    ),
  )
}
