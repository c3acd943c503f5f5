import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { beforeEach, describe, expect, it, vi } from 'vitest';

import { GlobalService } from '../core/common/global.service';
import { WorkspaceService } from './workspace.service';

describe('WorkspaceService', () => {
  const toast = vi.fn();
  let workspaces: WorkspaceService;
  let server: HttpTestingController;

  beforeEach(() => {
    toast.mockClear();
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        provideHttpClientTesting(),
        { provide: GlobalService, useValue: { presentToast: toast } },
      ],
    });
    workspaces = TestBed.inject(WorkspaceService);
    server = TestBed.inject(HttpTestingController);
  });

  it('never lets a slug or a search text reach another path or parameter', () => {
    workspaces.getWorkspaceDetails('../../auth/logout?x').subscribe();
    workspaces.getSearchedWorkspaces('Tea & #1', 'c1', 'INDIVIDUAL').subscribe();
    server.expectOne(({ url }) => url.endsWith('/workspace/app/v2/..%2F..%2Fauth%2Flogout%3Fx/'));
    server.expectOne(({ urlWithParams }) =>
      urlWithParams.endsWith('searchString=Tea%20%26%20%231'),
    );
  });

  it.each([
    ['without a connection, to the listing alone', 0, 0],
    ['of the server, with a toast', 500, 1],
  ])('tells a failure %s', (_what, status, toasts) => {
    const failed = vi.fn();
    const request = { selectedFilters: {}, pageNo: 1, pageLimit: 10 };
    workspaces.getTavloWorkspacesBySlug(request).subscribe({ error: failed });
    const call = server.expectOne(({ url }) => url.endsWith('/tavlo/list-slug'));
    if (status) {
      call.flush(null, { status, statusText: 'failed' });
    } else {
      call.error(new ProgressEvent('error'));
    }
    expect(failed).toHaveBeenCalledTimes(1);
    expect(toast).toHaveBeenCalledTimes(toasts);
  });
});
