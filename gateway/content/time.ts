/** The lender's clock hangs in Hong Kong, where no summer changes it. */
const AHEAD = 8 * 3_600_000

/** As "2024-05-01 09:30". */
export const timeOf = (time: number) => new Date(time + AHEAD).toISOString().slice(0, 16).replace('T', ' ')
export const dayOf = (time: number) => timeOf(time).slice(0, 10)
