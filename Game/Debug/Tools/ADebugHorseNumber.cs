using System.Globalization;
using Quorvik.UI;

/// <summary>Shows a value of the horse in a label, and updates it when it has changed noticeably.</summary>
abstract class ADebugHorseNumber(GameHorseController horseController, ASmartText text) : Component
{
    const float Least = 0.01f;

    float m_lastDisplayed = -1;

    protected abstract float Read(GameHorseController horse);

    protected override void OnLateUpdate()
    {
        if (!horseController) return;
        float value = Read(horseController);
        if (MathF.Abs(value - m_lastDisplayed) < Least) return;
        m_lastDisplayed = value;
        text.Text = value.ToString("0.00", CultureInfo.CurrentCulture);
    }
}

/// <summary>In metres per second.</summary>
sealed class DebugHorseSpeed(GameHorseController horse, ASmartText text) : ADebugHorseNumber(horse, text)
{
    protected override float Read(GameHorseController horse) => horse.CurrentSpeed;
}

/// <summary>Sideways speed of a sliding horse, in metres per second.</summary>
sealed class DebugHorseSlidingSpeed(GameHorseController horse, ASmartText text) : ADebugHorseNumber(horse, text)
{
    protected override float Read(GameHorseController horse) => horse.CurrentSidewaysSpeed;
}

/// <summary>Change of stamina per second.</summary>
sealed class DebugHorseStaminaChange(GameHorseController horse, ASmartText text) : ADebugHorseNumber(horse, text)
{
    protected override float Read(GameHorseController horse) => horse.GetStaminaChangeRate();
}
