using Quorvik.Localisation;
using Quorvik.StandIns;
using Quorvik.UI;

namespace Quorvik.Advertising.Fake;

/// <summary>Shows the credits, and buttons that raise them.</summary>
sealed class FakeOfferwallUI
{
    static readonly int[] s_gifts = [5, 50, 500];

    readonly Offerwall m_offerwall;
    readonly Box m_creditBalance = SheetShapes.Write("", FakePage.TitleSize, SheetShapes.Ink, FontStyle.Bold);
    bool m_isClosed;

    FakeOfferwallUI(Offerwall offerwall) => m_offerwall = offerwall;

    public static void Show(Offerwall offerwall, Action closeCallback)
    {
        var ui = new FakeOfferwallUI(offerwall);
        ui.Refresh();
        var page = FakePage.Build(nameof(FakeOfferwallUI),
            SheetShapes.Write($"Offerwall {offerwall.PlacementId}", FakePage.TextSize, SheetShapes.Faint), ui.m_creditBalance,
            FakePage.Row(s_gifts.Select(gift => SheetButton.Build($"+{gift}", isMain: false, () => ui.AddCredits(gift)))),
            SheetButton.Build(LocalisationManager.Instance.Translate("platform.fake.close"), isMain: true, ui.Close));
        ui.Wait(page, closeCallback).Forget();
    }

    void AddCredits(int credits)
    {
        m_offerwall.Credits += credits;
        Refresh();
    }

    void Close() => m_isClosed = true;
    void Refresh() => m_creditBalance.Get<SmartTextPro>()!.Text = $"{m_offerwall.Credits:N0}";

    async Task Wait(Box page, Action closeCallback)
    {
        await SystemPage.Show(page, Close, () => m_isClosed);
        closeCallback();
    }
}
