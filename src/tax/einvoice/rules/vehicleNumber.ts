const SHORTEST = 6

/** Numbers and transporter ids are sent in capitals, without blanks. */
export const plainCode = (typed: string): string => typed.replace(/\s/g, '').toUpperCase()

export const isVehicleNumber = (typed: string): boolean => plainCode(typed).length >= SHORTEST

export const digitsOf = (typed: string, most: number): string =>
  typed.replace(/\D/g, '').slice(0, most)

/** From 1 on, in at most four digits. */
export const isDistance = (typed: string): boolean => /^\d{1,4}$/.test(typed) && Number(typed) >= 1
