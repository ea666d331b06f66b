import { getHeaders, getTncData, updateReadingProgress, type Section } from './sections'

const sections: Section[] = [1, 2, 5].map(id => ({ id, title: `T${id}` }))
/** Each section is 100 points high. */
const places = new Map(sections.map(({ id }, index) => [id, { top: index * 100, height: 100 }]))

test('sections are made from numbered texts and sorted by number', () => {
  const texts = {
    ECO_TNC2_H5: 'Five',
    ECO_TNC2_H1: 'One',
    ECO_TNC2_H01: 'One again',
    ECO_TNC2_S1: 'Text',
    ECO_TNC2_S7: 'Lost',
    ECO_TNC2_T1: 'All',
  }
  expect(getTncData({ ...texts, ECO_TNC2_H0: 'No', ECO_TNC2_HX: 'No' })).toEqual([
    { id: 1, title: 'One', body: 'Text' },
    { id: 5, title: 'Five', body: undefined },
  ])
})

test('a section is read once it was scrolled past, all are at the end, and none becomes unread', () => {
  let reading = { read: [] as readonly number[], current: 1 }
  const scroll = (y: number, isAtEnd = false) =>
    (reading = updateReadingProgress(reading, sections, places, y, isAtEnd))
  const strip = () => getHeaders(sections, reading).map(({ id }) => id)

  expect(scroll(99)).toEqual({ read: [], current: 1 })
  expect(strip()).toEqual([1])
  expect(scroll(100)).toEqual({ read: [1], current: 1 })
  expect(strip()).toEqual([1, 2])
  expect(scroll(150)).toBe(reading)
  expect(scroll(180, true)).toEqual({ read: [1, 2, 5], current: 1 })
  expect(strip()).toEqual([1, 2, 5])
  expect(scroll(0)).toEqual({ read: [1, 2, 5], current: 1 })
})
