import { formatDate } from './date-format';
import { workspaceMidnight, workspaceTime } from './workspace-time';

describe.each(['Asia/Kolkata', 'America/New_York', 'Pacific/Auckland'])(
  'the time at the workspaces, on a phone in %s',
  (zone) => {
    beforeEach(() => vi.stubEnv('TZ', zone));
    afterEach(() => vi.unstubAllEnvs());

    it.each([
      ['2027-03-06T18:29:00Z', '06 Mar 11:59 PM'],
      ['2027-03-06T18:30:00Z', '07 Mar 12:00 AM'],
      ['2027-12-31T20:00:00Z', '01 Jan 1:30 AM'],
    ])('workspaceTime turns %s into %s, the time in India', (moment, text) => {
      expect(formatDate(workspaceTime(moment), 'DD MMM h:mm A')).toBe(text);
    });

    it('workspaceMidnight returns midnight in India for the selected day', () => {
      const text = workspaceMidnight(new Date(2027, 2, 7, 1));
      expect(text).toBe('2027-03-06T18:30:00.000Z');
      expect(formatDate(workspaceTime(text), 'DD MMM')).toBe('07 Mar');
    });
  },
);
