using Quorvik.Core;
using Quorvik.Core.Logging;
using Quorvik.Graphics;
using Quorvik.UI;

/// <summary>
/// Shows one blurred, tinted backdrop directly below the topmost window that has a Darkenator. The two blur transitions fade it in and out.
/// </summary>
sealed class BlurManager : SceneSingleton<BlurManager>
{
    static readonly FullScreenBlurSettings
        // The samples are close together, because at this low resolution a larger radius would show a grid.
        s_quick = new() { DownSample = 8, BlurPasses = 4, BlurRadius = 1 / 3f },
        s_soft = new() { DownSample = 4, BlurPasses = 4 };

    readonly List<BlurEntry> m_blurStack = [];
    readonly FullScreenBlurRenderFeature m_feature = new();
    readonly UIBackgroundBlur m_uiBlur = new() { VertexAlphaIsTransparency = true };
    readonly Image m_colorImage = new() { TakesPointers = false };
    readonly CanvasGroup m_canvasGroup = new() { Alpha = 0 };
    readonly Canvas m_canvas = new();
    SceneObject m_backdrop = null!;
    Tween? m_blurTween;
    int m_handleCounter;

    /// <summary>The number of windows that have faded it in.</summary>
    public int BlurCount { get; private set; }
    public bool IsAnimating => m_blurTween is { IsRunning: true };
    /// <summary>Whether it is visible, even if only faintly.</summary>
    public bool IsShown => Share > 0;
    /// <summary>Its opacity, from 0 to 1.</summary>
    public float Share => m_backdrop.Active ? m_canvasGroup.Alpha : 0;
    /// <summary>The canvas above the backdrop.</summary>
    public Canvas? Below => m_backdrop.Active && m_blurStack.Count > 0 ? m_blurStack[^1].Canvas : null;

    /// <summary>Places the backdrop below a canvas. Returns a handle for RemoveColor.</summary>
    public int PushColor(DarkenatorColor color, Canvas? canvas)
    {
        m_blurStack.Add(new(++m_handleCounter, color, canvas));
        RefreshState();
        return m_handleCounter;
    }

    public void RemoveColor(int handle)
    {
        int index = m_blurStack.FindIndex(entry => entry.Handle == handle);
        if (index < 0)
        {
            Log.Warning(LogID.UI, "Tried to remove blur handle {0} but it was not found.", handle);
            return;
        }
        m_blurStack.RemoveAt(index);
        RefreshState();
    }

    /// <summary>Called before the first window appears, so that the backdrop fades in from zero.</summary>
    public void InitBlurTransition()
    {
        if (BlurCount >= 1) return;
        KillBlurTransition();
        Fade(0);
    }

    /// <summary>Only the first window and the last one fade the backdrop.</summary>
    public bool ShouldAnimate(bool isEnter) => isEnter ? BlurCount < 1 : BlurCount == 1;

    /// <summary>Returns null when there is nothing to animate.</summary>
    public Tween? ExecuteBlurTransition(bool isEnter, float duration, float delay, Ease easingMode)
    {
        bool animates = ShouldAnimate(isEnter);
        BlurCount += isEnter ? 1 : -1;
        if (!animates) return null;
        KillBlurTransition();
        float from = m_canvasGroup.Alpha, to = isEnter ? 1 : 0;
        return m_blurTween = Tween.Run(duration, share => Fade(float.Lerp(from, to, share))).With(easingMode).Delay(delay).OwnedBy(this);
    }

    /// <summary>Shows or hides the backdrop without animation.</summary>
    public void SkipBlurTransition(bool isEnter)
    {
        bool changes = ShouldAnimate(isEnter);
        BlurCount += isEnter ? 1 : -1;
        if (!changes) return;
        KillBlurTransition();
        Fade(isEnter ? 1 : 0);
    }

    /// <summary>Stops the animation; the backdrop stays as it is.</summary>
    public void KillBlurTransition() => m_blurTween?.Stop();

    public static Colour GetActualDarkenatorColor(DarkenatorColor color) => color switch
    {
        DarkenatorColor.Light => Colour.White with { A = 64 / 255f },
        DarkenatorColor.Dark => Colour.Black with { A = 99 / 255f },
        DarkenatorColor.Darker => Colour.Black with { A = 169 / 255f },
        _ => Colour.White with { A = 1 / 255f },
    };

    protected override void OnCreate()
    {
        base.OnCreate();
        m_canvas.Before.Add(m_feature);
        Owner.Add(m_backdrop = new Box("Backdrop", active: false)
        {
            m_canvas, m_canvasGroup,
            new Box("Blur") { new Image { TakesPointers = false }, m_uiBlur },
            new Box("Colour") { m_colorImage },
        });
        if (!Driver.IsOn) return;
        Driver.AddState("blur", () => new { count = BlurCount, shown = IsShown, share = Share, below = Below?.Owner.Name ?? "" });
    }

    protected override void OnDestroy()
    {
        m_feature.Dispose();
        base.OnDestroy();
    }

    protected override void OnLateUpdate()
    {
        if (!m_backdrop.Active) return;
        m_feature.Settings = Quality.Current == 0 ? s_quick : s_soft;
        MoveBelowTop();
    }

    void SetColor(DarkenatorColor color) => m_colorImage.Colour = GetActualDarkenatorColor(color);

    void Fade(float share) => m_canvasGroup.Alpha = share;

    void RefreshState()
    {
        bool isUsed = m_blurStack.Count > 0;
        if (isUsed) SetColor(m_blurStack[^1].Color);
        ChangeState(isUsed && m_blurStack[^1].Color != DarkenatorColor.Disabled);
    }

    void ChangeState(bool state)
    {
        if (state) MoveBelowTop();
        m_backdrop.Active = state;
        Log.Info(LogID.UI, "Blur: Set state to {0}", state);
    }

    /// <summary>The order of windows can change, so the backdrop is moved below the topmost one again.</summary>
    void MoveBelowTop()
    {
        if (m_blurStack[^1].Canvas is { } canvas) (m_canvas.Layer, m_canvas.Order) = (canvas.Layer, canvas.Order - 1);
    }

    readonly record struct BlurEntry(int Handle, DarkenatorColor Color, Canvas? Canvas);
}

/// <summary>The tint over the blurred picture.</summary>
enum DarkenatorColor { Disabled = -1, Light, Normal, Dark, Darker }
