/*
 * Builds a table of named line drawings from short strings of SVG path data. Two small helpers fix
 * the grid and pass the strings to `drawIcon`, which turns them into strokes of one width: dark
 * first, then the accent if there is one. `Pin` goes round the helpers, as it is filled instead of
 * stroked. `circle` and `rect` return path data too, so shapes are joined with `+`; what follows
 * one must begin with a capital `M`, because a small `m` would count from the start of the closed
 * shape. The table is built on import, so the helpers must be defined above it.
 */
import { circle, fill, line, rect, type Part } from './drawing'

/** Creates an icon on a grid of 24 x 24, with lines of width 2. `accent` is drawn in red. */
const icon = (dark: string, accent = '') => drawIcon(24, dark, accent)
/** Creates a small icon on a grid of its own size. So its lines aren't thinner than those of other icons. */
const sign = (size: number, dark: string) => drawIcon(size, dark, '')

/**
 * `size` is the side of the square grid on which the path data is written, and nothing here scales
 * the data to it: a new size needs new coordinates. Lines from `drawIcon` are 2 wide on any grid,
 * 1/6 of the side at size 12 but 1/12 at size 24, so they match when each icon is shown at its own
 * size. A line reaches 1 beyond its path, so paths need that much room at the edge: `Close` runs
 * from 1.5 to 10.5 and covers 0.5 to 11.5. `parts` are painted in order, later ones on top.
 */
export type Icon = { size: number; parts: Part[] }
function drawIcon(size: number, dark: string, accent: string): Icon {
  return { size, parts: [line('gray_900', 2, dark), ...(accent ? [line('primary', 2, accent)] : [])] }
}

/** The app's icons. `Search` is written to `src/assets/icons/SearchIcon.ts` as `SearchIcon`. */
export const icons: Record<string, Icon> = {
  // Header and popups
  Back: sign(12, 'M8 1 3 6l5 5'),
  Close: sign(12, 'm1.5 1.5 9 9M10.5 1.5l-9 9'),
  PopUpClose: icon('m6 6 12 12M18 6 6 18'),
  Settings: icon('M4 7h7M17 7h3M4 17h3M13 17h7', circle(14, 7, 3) + circle(10, 17, 3)),

  // Buttons
  Transfer: icon('M4 8h15M15 4l4 4-4 4', 'M20 16H5M9 12l-4 4 4 4'),
  Send: icon('M21 3 3 10l7 4 4 7z', 'm10 14 4.5-4.5'),

  // Arrows
  ChevronRight: sign(16, 'm6 3 5 5-5 5'),
  ChevronDown: sign(16, 'm3 6 5 5 5-5'),
  ChevronUp: sign(16, 'm3 10 5-5 5 5'),
  Skip: icon('m5 6 6 6-6 6', 'm13 6 6 6-6 6'),
  Next: icon('M4 12h16M14 6l6 6-6 6'),
  Expand: icon('M12 6v12M6 12h12'),
  Collapse: icon('M6 12h12'),

  // Fields
  Clear: icon(circle(12, 12, 9) + 'M9 9l6 6M15 9l-6 6'),
  Check: icon('m5 12.5 4.5 4.5L19 7.5'),
  Refresh: icon('M19.5 12a7.5 7.5 0 1 1-2.2-5.3L20 9M20 4v5h-5'),
  Search: icon(circle(10.5, 10.5, 6.5), 'm15.5 15.5 5 5'),
  Calendar: icon(rect(3, 5, 18, 16, 3) + 'M8 3v4M16 3v4', 'M3 10.5h18'),
  EyeShown: icon('M2.5 12C4.5 8 8 6 12 6s7.5 2 9.5 6c-2 4-5.5 6-9.5 6s-7.5-2-9.5-6z', circle(12, 12, 2.5)),
  EyeHidden: icon('M2.5 10c2 4 5.5 6 9.5 6s7.5-2 9.5-6M5.5 14l-2 2.5M18.5 14l2 2.5M12 16v3.5'),
  Copy: icon(rect(8, 8, 12, 13, 3) + 'M16 4.5a2 2 0 0 0-2-1.5H7a3 3 0 0 0-3 3v8a2 2 0 0 0 1.5 2', 'M12 13h4M12 17h4'),
  Share: icon(circle(6, 12, 3) + circle(17.5, 5.5, 3) + circle(17.5, 18.5, 3), 'm8.7 10.5 6.2-3.5M8.7 13.5l6.2 3.5'),
  Download: icon('M4 16v3a2 2 0 0 0 2 2h12a2 2 0 0 0 2-2v-3', 'M12 3v12M7.5 11l4.5 4.5 4.5-4.5'),

  Edit: icon('M4 20h4L19 9l-4-4L4 16z', 'm13 7 4 4'),
  Info: icon(circle(12, 12, 9), 'M12 11v5M12 7.7v.1'),

  // Documents
  Document: icon('M6 3h8l4 4v14H6zM14 3v4h4', 'M9 13h6M9 17h4'),
  Pdf: icon('M6 3h8l4 4v14H6zM14 3v4h4', 'M9 17c3-1 4-4 3.5-6.5M9.5 13.5c2.5 0 4.5 1 5.5 3'),
  Camera: icon(
    'M4 7h4l1.5-3h5L16 7h4a1 1 0 0 1 1 1v11a1 1 0 0 1-1 1H4a1 1 0 0 1-1-1V8a1 1 0 0 1 1-1z',
    circle(12, 13, 4),
  ),
  Photo: icon(rect(3, 4, 18, 16, 3) + 'M4 18l5-5 4 4 3-3 4 4', circle(15.5, 9, 1.5)),

  // Map
  Pin: {
    size: 24,
    parts: [
      fill(
        'primary',
        'M12 23s8-7.500 8-13.500a8 8 0 1 0-16 0C4 15.500 12 23 12 23zM12 6.500a3 3 0 1 1 0 6a3 3 0 1 1 0-6z',
      ),
    ],
  },

  // Personal data
  Person: icon(circle(12, 8, 4) + 'M4 20.500c0-4 3-6 8-6s8 2 8 6', 'M9.500 19h5'),
  Phone: icon(
    'M6.5 3.5h3l1.500 4.500-2 1.500a11 11 0 0 0 5.500 5.500l1.500-2 4.500 1.500v3a2 2 0 0 1-2 2A15 15 0 0 1 4.500 5.500a2 2 0 0 1 2-2z',
    'M15 4a5 5 0 0 1 5 5',
  ),
  Work: icon(rect(3, 7, 18, 13, 3) + 'M9 7V5a1 1 0 0 1 1-1h4a1 1 0 0 1 1 1v2', 'M3 12.5h18M12 12v2'),
  Building: icon('M5 21V4h9v17M14 9h5v12M3 21h18', 'M8.5 8h2M8.5 12h2M8.500 16h2'),
  Income: icon(rect(3, 6, 18, 12, 2), circle(12, 12, 2.5)),

  // Menu
  LoanConfirmation: icon('M12 3H6v18h12v-8M9 9h3M9 13h3M9 17h6', 'm14.5 6 2.5 2.5L21.5 4'),
  PrioritisedApproval: icon(circle(12, 9, 6) + 'M8.5 14 7 21l5-2.5 5 2.5-1.5-7', 'm9.5 9 2 2 3-3.5'),
  Documents: icon('M8 3h7l4 4v11H8zM15 3v4h4M5 7v14h10', 'M11 11.5h5M11 14.5h3'),
  LoanServices: icon('M4 11h16M6 11v7M10 11v7M14 11v7M18 11v7M3 21h18M12 3 3 8v3h18V8z', 'M12 7v.1'),
  Promotions: icon(
    'M5 12v8h14v-8M3 8h18v4H3z',
    'M12 8v12M12 8C8 8 6.5 6.5 7 5s3.5-1.5 5 3c1.5-4.5 4.5-4.5 5-3s-1 3-5 3z',
  ),
  Contact: icon(
    'M4 5h16a1 1 0 0 1 1 1v10a1 1 0 0 1-1 1h-8l-5 4v-4H4a1 1 0 0 1-1-1V6a1 1 0 0 1 1-1z',
    'M8 11h.1M12 11h.1M16 11h.1',
  ),
  Gear: icon(
    'M10 3h4l.6 2.7 2.3 1.3 2.6-.9 2 3.5-2 1.8v1.2l2 1.8-2 3.5-2.6-.9-2.3 1.3L14 21h-4l-.6-2.7' +
      '-2.3-1.3-2.6.9-2-3.5 2-1.8v-1.2l-2-1.8 2-3.5 2.6.9 2.3-1.3z',
    circle(12, 12, 2.5),
  ),
  Notification: icon('M6 10a6 6 0 0 1 12 0v5l2 2H4l2-2z', 'M10 20h4'),
  Tutorials: icon('M12 6c-2-2-5-2-9-2v14c4 0 7 0 9 2 2-2 5-2 9-2V4c-4 0-7 0-9 2z', 'M12 6v14'),
  Security: icon('M12 3 5 6v5c0 5 3 8 7 10 4-2 7-5 7-10V6z', 'm9 12 2 2 4-4'),
  Passkey: icon(circle(8, 12, 4.5) + 'M12.5 12H21', 'M17 12v3.5M21 12v3'),
  Fingerprint: icon(
    'M5 15v-4a7 7 0 0 1 14 0v5M8.5 19.5c-.4-1.5-.5-3-.5-4.5v-4a4 4 0 0 1 8 0v4c0 2 .2 3.5.7 5',
    'M12 11v4.5c0 2 .3 3.7.8 5.5',
  ),
  Lock: icon(rect(5, 11, 14, 10, 3) + 'M8 11V8a4 4 0 0 1 8 0v3', 'M12 15v2'),
  Logout: icon('M14 4H6a2 2 0 0 0-2 2v12a2 2 0 0 0 2 2h8', 'M10 12h11M17.5 8.5 21 12l-3.5 3.5'),
  Language: icon(circle(12, 12, 9) + 'M12 3c-5 5-5 13 0 18M12 3c5 5 5 13 0 18', 'M3 12h18'),

  // Account menu
  AutoPay: icon(
    'M4 10a8.500 8.500 0 0 1 15.500-2.500M20 3.500v4h-4M20 14a8.500 8.500 0 0 1-15.500 2.500M4 20.500v-4h4',
    'M12 8v8M14 10c-.6-.7-1.300-.9-2-.9-3 0-3 2.900 0 2.900s3 2.900 0 2.900c-.7 0-1.400-.2-2-.9',
  ),
  CreditLimit: icon('M3 21h18M6 17v-3M12 17v-5M18 17V9', 'm5 9 5-4 4 2 6-4.500'),
  Records: icon('M9 6h11M9 12h11M9 18h11', 'M4.500 6h.1M4.500 12h.1M4.500 18h.1'),
  Account: icon(rect(3, 5, 18, 14, 3) + 'M3 10h18', 'M7 15h4'),
  QrCode: icon(
    rect(4, 4, 6, 6, 1) + rect(14, 4, 6, 6, 1) + rect(4, 14, 6, 6, 1),
    'M14 14h2v2M20 14v.1M14 20h2M20 17.500V20',
  ),
  Home: icon('M4 11.5 12 4.5l8 7V20H4z', 'M10 20v-5h4v5'),
  Company: icon(rect(3, 8, 18, 12, 3) + 'M9 8V6a2 2 0 0 1 2-2h2a2 2 0 0 1 2 2v2', 'M3 13.5h18'),
  Mail: icon(rect(3, 5, 18, 14, 3), 'm4 8 8 5.5L20 8'),
  Referral: icon(circle(9, 8, 3.5) + 'M3 20c0-4 2.500-6 6-6s6 2 6 6', 'M18.500 7v6M15.500 10h6'),

  // Statements
  MoneyIn: icon('M4 20h16', 'M17 5 8 14M8 7v7h7'),
  MoneyOut: icon('M4 20h16', 'm8 14 9-9M10 5h7v7'),
  SwipeLeft: icon(
    'M10 17.5V9.3a1.5 1.5 0 0 1 3 0v4.2l4.7 1a2 2 0 0 1 1.5 2.3l-.7 3.2a2 2 0 0 1-2 1.5h-3.7a3 3 0 0 1-2.3-1.1L7 16.5',
    'M17 4.5H5M8 1.5l-3 3 3 3',
  ),

  // Audio player
  Replay: icon('M4.5 12a7.5 7.5 0 1 0 2.2-5.3L4 9M4 4v5h5'),
  Play: icon('M7 5v14l12-7z'),
  Pause: icon('M8 5v14M16 5v14'),
}
