import { TestBed } from '@angular/core/testing';

import { environment } from '../../../settings/environment';
import { UtilsService } from '../common/utils.service';
import { ZohoSalesIQService } from './zoho-sales-iq.service';

const cowork = { name: 'Cowork (One)', slug: 'cowork-one' };
const question = 'I have queries about Cowork (One)(cowork-one)';

describe('live chat', () => {
  const { production } = environment;
  let calls: unknown[][];

  function start({ isProduction = true, isOnPhone = true, chats = [] as object[] | null }) {
    environment.production = isProduction;
    calls = [];
    const kit = new Proxy(
      {},
      {
        get:
          (_, name) =>
          (...args: unknown[]) => {
            if (name === 'getChats') {
              (args[0] as (list: object[] | null) => void)(chats);
            } else {
              calls.push([name, ...args]);
            }
          },
      },
    );
    vi.stubGlobal('ZohoSalesIQ', kit);
    TestBed.configureTestingModule({
      providers: [
        {
          provide: UtilsService,
          useValue: { isRealMobileDevice: () => isOnPhone, isIos: () => false },
        },
      ],
    });
    return TestBed.inject(ZohoSalesIQService);
  }

  afterEach(() => {
    environment.production = production;
    vi.unstubAllGlobals();
    vi.restoreAllMocks();
  });

  it.each([
    ['the open chat about the workspace', [{ id: '1', question, status: 'CONNECTED' }], true],
    ['a new one beside a closed one', [{ id: '1', question, status: 'CLOSED' }], false],
    [
      'a new one beside that of another workspace',
      [{ id: '1', question: 'I have queries about cowork-one(other)', status: 'CONNECTED' }],
      false,
    ],
    ['a new one beside a chat of another kind', [{ id: '1', status: 'CONNECTED' }], false],
    ['the first one', null, false],
  ])('opens %s', (_, chats, isOpen) => {
    start({ chats }).openWorkspaceHelpWithSlug(cowork);

    expect(calls).toEqual(
      isOpen
        ? [
            ['setQuestion', ''],
            ['openChatWithID', '1'],
          ]
        : [['setQuestion', question], ['openNewChat']],
    );
  });

  it('ends every chat, open or not', () => {
    start({
      chats: [
        { id: '1', status: 'CLOSED' },
        { id: '2', status: 'CONNECTED' },
      ],
    }).endAllChats();

    expect(calls).toEqual([
      ['endChat', '1'],
      ['endChat', '2'],
    ]);
  });

  it.each([{ isProduction: false }, { isOnPhone: false }])('stays off for %j', (place) => {
    const print = vi.spyOn(console, 'info').mockImplementation(() => undefined);
    const chat = start(place);

    chat.init();
    chat.openWorkspaceHelpWithSlug(cowork);
    chat.endAllChats();

    expect(calls).toEqual([]);
    expect(print).toHaveBeenCalledWith(expect.any(String), question);
  });
});
