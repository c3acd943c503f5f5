import { TestBed } from '@angular/core/testing';

import { HelpSupportNavigationService } from '../../core/support/help-support-navigation.service';
import { ChatSupportComponent } from './chat-support.component';
import { ContactSupportCardComponent } from './contact-support-card.component';
import { HelpSupportItemCardComponent } from './help-support-item-card.component';

describe('a support card', () => {
  it('emits `linkClick` and then `cardClick` after a tap on its link', () => {
    const fixture = TestBed.createComponent(HelpSupportItemCardComponent);
    fixture.componentRef.setInput('ctaText', 'Read answers');
    fixture.detectChanges();
    const taps: string[] = [];
    fixture.componentInstance.linkClick.subscribe(() => taps.push('link'));
    fixture.componentInstance.cardClick.subscribe(() => taps.push('card'));
    const element = fixture.nativeElement as HTMLElement;
    element.querySelector('button')!.click();
    element.querySelector<HTMLElement>('.card')!.click();
    expect(taps).toEqual(['link', 'card', 'card']);
  });

  it('opens the form for a general ticket after a tap on its link if `issueId` is not set', () => {
    const navigateToCreateTicket = vi.fn();
    TestBed.configureTestingModule({
      providers: [{ provide: HelpSupportNavigationService, useValue: { navigateToCreateTicket } }],
    });
    const fixture = TestBed.createComponent(ContactSupportCardComponent);
    fixture.detectChanges();
    const element = fixture.nativeElement as HTMLElement;
    element.querySelector<HTMLElement>('.card')!.click();
    expect(navigateToCreateTicket).not.toHaveBeenCalled();
    element.querySelector('button')!.click();
    expect(navigateToCreateTicket.mock.calls).toEqual([['generic', undefined]]);
  });

  it('keeps the text of its link when only its heading changes', () => {
    const fixture = TestBed.createComponent(ChatSupportComponent);
    const linkText = (config: object) => {
      fixture.componentRef.setInput('config', config);
      fixture.detectChanges();
      return (fixture.nativeElement as HTMLElement).querySelector('button')!.textContent.trim();
    };
    expect(linkText({ heading: 'Questions?' })).toBe('Connect with Ovra experts');
    expect(linkText({ heading: 'Questions?', link: { data: { text: 'Chat' } } })).toBe('Chat');
    expect(linkText({ heading: 'About Cedar Court' })).toBe('Chat');
  });
});
