import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { it } from 'vitest';

import { WorkspaceService } from './workspace.service';

it('encodes special characters of slugs and search texts in the URL', () => {
  TestBed.configureTestingModule({
    providers: [provideHttpClient(), provideHttpClientTesting()],
  });
  const workspaces = TestBed.inject(WorkspaceService);
  const server = TestBed.inject(HttpTestingController);
  workspaces.getWorkspaceDetails('../../auth/logout?x').subscribe();
  workspaces.getSearchedWorkspaces('Tea & #1', 'c1', 'INDIVIDUAL').subscribe();
  server.expectOne(({ url }) => url.endsWith('/workspace/app/v2/..%2F..%2Fauth%2Flogout%3Fx/'));
  server.expectOne(({ urlWithParams }) => urlWithParams.endsWith('searchString=Tea%20%26%20%231'));
});
