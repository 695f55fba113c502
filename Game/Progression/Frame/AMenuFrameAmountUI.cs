using Quorvik.UI;

/// <summary>A counter in the menu frame. It can be frozen while rewards are shown, and then count up when the icons arrive.</summary>
abstract class AMenuFrameAmountUI(ASmartText amountText) : Component
{
    int m_currentAmount = -1;

    public bool IsHeld { get; private set; }
    /// <summary>The displayed number, which may differ from the real amount.</summary>
    public int AmountShown { get; private set; } = -1;

    public void SuppressUpdates(bool suppress)
    {
        if (IsHeld == suppress) return;
        IsHeld = suppress;
        if (!suppress) SetAmountText(m_currentAmount);
    }

    public void SetCurrentAmount(int amount)
    {
        m_currentAmount = amount;
        SetAmountShown(amount, ignoreSuppressUpdates: false);
    }

    /// <summary>A counter that hasn't shown a number yet is updated even while it is frozen.</summary>
    public void SetAmountShown(int amount, bool ignoreSuppressUpdates)
    {
        if (!IsHeld || ignoreSuppressUpdates || AmountShown < 0) SetAmountText(amount);
    }

    /// <summary>Also counts while the counter is frozen.</summary>
    public async Task LerpAmount(int from, int to, float seconds)
    {
        for (float share = 0; share < 1;)
        {
            share = seconds > 0 ? Math.Clamp(share + Clock.RealDelta / seconds, 0, 1) : 1;
            SetAmountShown((int)(from + share * (to - from)), ignoreSuppressUpdates: true);
            await Loop.NextFrame();
            if (!this) return;
        }
        SuppressUpdates(false);
    }

    public Task LerpToCurrentAmount(int from, float seconds) => LerpAmount(from, m_currentAmount, seconds);

    public async Task LerpFromCurrentShownToCurrentAmount(float seconds)
    {
        if (AmountShown != m_currentAmount) await LerpAmount(AmountShown, m_currentAmount, seconds);
        else SuppressUpdates(false);
    }

    /// <summary>Formats the number again after a change of language.</summary>
    public void WriteAgain()
    {
        if (AmountShown >= 0) amountText.Text = Format(AmountShown);
    }

    protected virtual string Format(int amount) => Utils.GetNumberString(amount);

    protected virtual void SetAmountText(int amount)
    {
        if (amount == AmountShown) return;
        AmountShown = amount;
        amountText.Text = Format(amount);
        MenuFrameOverlay.Instance?.HideNamesWithoutRoom();
    }
}
