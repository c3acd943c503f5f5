import { environment } from '../../../../settings/environment';
import { MixPanelService } from './mix-panel.service';

it("identifyUser adds the member's name, email address and phone number to the Mixpanel profile", async () => {
  // The test data must not be sent to Mixpanel.
  vi.spyOn(XMLHttpRequest.prototype, 'send').mockReturnValue();
  environment.mixPanelToken = 'test';
  const service = new MixPanelService();
  service.init();
  const phone = '9876543210';
  service.identifyUser({ _id: 'u1', phone, name: 'Asha', email: 'asha@example.com' });
  await vi.waitFor(() => {
    // The records that Mixpanel is about to send.
    const waiting = JSON.parse(localStorage.getItem('__mpq_test_pp') ?? '[]') as {
      payload: { $set?: object };
    }[];
    expect(Object.assign({}, ...waiting.map(({ payload }) => payload.$set))).toMatchObject({
      $email: 'asha@example.com',
      $name: 'Asha',
      $phone: phone,
      $user_id: phone,
    });
  });
});
