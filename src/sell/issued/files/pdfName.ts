/** A document's number as the name of its file: "PT/26-27/0007" gives "PT-26-27-0007.pdf". */
export const pdfName = (number: string): string => `${number.replace(/[^\w-]+/g, '-')}.pdf`
