interface Whose {
  patientName: string
  animalName?: string | null | undefined
}

/** "Tommy (Ravi Desai)": the animal comes first. */
export const whose = ({ patientName, animalName }: Whose): string =>
  animalName ? `${animalName} (${patientName})` : patientName
