using Quorvik.Core;
using Quorvik.Localisation;
using Quorvik.UI;
using Quorvik.Windows;

/// <summary>Asks the player to wait; outside the flow, shown and hidden by whoever is busy.</summary>
sealed class GenericLoadingPopup : SceneSingleton<GenericLoadingPopup>, IDarkenatorCanvasHandler
{
    /// <summary>Seconds in which it comes and goes.</summary>
    const float FadeTime = 0.15f;

    SceneObject? m_root;
    Routine? m_running;
    DisableUIInputScope? m_noInput;
    IDisposable? m_noWayBack;
    bool m_shown;

    /// <summary>Of what shows, or showed last.</summary>
    public Canvas Canvas { get; private set; } = null!;

    /// <summary>Called again, it only says something else.</summary>
    public void Show(LoadingPopupContext context)
    {
        if (m_shown)
        {
            if (m_root != null) ChangeTo(context);
            else Begin(context);
            return;
        }
        m_shown = true;
        // Also before anything is seen: a second press would do it twice.
        m_noInput = new("GenericLoadingPopup");
        m_noWayBack = BackButton.Hold(static () => { });
        Begin(context);
    }

    /// <summary>Before its delay is over, nothing is ever seen.</summary>
    public void Hide()
    {
        if (!m_shown) return;
        m_shown = false;
        GiveInputBack();
        m_running?.Stop();
        if (m_root != null) m_running = Run(Leave);
    }

    protected override void OnDestroy()
    {
        GiveInputBack();
        base.OnDestroy();
    }

    void GiveInputBack()
    {
        m_noInput?.Dispose();
        m_noWayBack?.Dispose();
    }

    void Begin(LoadingPopupContext context)
    {
        m_running?.Stop();
        m_running = Run(async stop =>
        {
            await Loop.Delay(context.ShowDelay, TimeKind.Real, stop);
            Replace(context);
            var transitions = Transitions();
            transitions.Init();
            transitions.Enter();
            await transitions.WaitForEnter(stop);
        });
    }

    async Task Leave(CancellationToken stop)
    {
        var transitions = Transitions();
        transitions.Exit();
        await transitions.WaitForExit(stop);
        stop.ThrowIfCancellationRequested();
        m_root!.Destroy();
        m_root = null;
    }

    WindowTransitionList Transitions()
    {
        var transitions = new WindowTransitionList();
        transitions.Collect(m_root!);
        return transitions;
    }

    void ChangeTo(LoadingPopupContext context)
    {
        Replace(context);
        Transitions().SkipEnter();
    }

    void Replace(LoadingPopupContext context)
    {
        m_root?.Destroy();
        Owner.Add(m_root = Build(context));
    }

    Box Build(LoadingPopupContext context)
    {
        var root = new Box("Wait")
        {
            (Canvas = new() { Layer = WindowLayers.Messages - 1 }),
            Ui.Veil(),
            new CanvasGroup(),
            new WindowTransitionFadeEnter { Duration = FadeTime },
            new WindowTransitionFadeExit { Duration = FadeTime },
            Card(context),
        };
        root.AddBackdrop(FadeTime);
        return root;
    }

    static Box Card(LoadingPopupContext context) => Ui.Popup(
        context.Title.IsValid() ? Ui.PopupTitle(InCapitals(context.Title)) : null,
        [
            .. context.Message.IsValid() ? [Ui.Text(InCapitals(context.Message))] : Array.Empty<Box>(),
            new Box("Icon")
            {
                new LayoutElement { Preferred = new(72, 72) },
                new Box("Horseshoe", Pin.At(Align.Centre, 72, 72))
                {
                    Skin.Picture(Skin.Icon("horseshoe")), new LoadingIconUI(),
                },
            },
        ],
        null, 600);

    static string InCapitals(LocalisedValue text) => RichTextCapitalise.ToUpperRichText(text);
}
