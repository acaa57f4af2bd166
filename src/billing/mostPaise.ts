/**
 * ₹99.99 crore: no document of a shop comes to more. Tens of thousands of them still add up exactly; two of
 * ninety lakh crore, which a slip in a quantity makes, do not, and then no figure of the books can be read.
 */
export const MOST_PAISE = 99_999_999_999

/** 99.99 crore pieces, in thousandths. */
export const MOST_MILLIS = 999_999_999_999
