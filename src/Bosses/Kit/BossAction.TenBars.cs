using System.Collections;

namespace Quorvel.Game.Bosses;

// The siege bosses' health: ten equal bars, whatever its amount.
public abstract partial class BossAction
{
    private TenBars? _tenBars;

    /// <summary>None for a boss whose bars follow from <see cref="hpHealthBar"/>.</summary>
    public TenBars? SiegeBars => HasTenBars ? _tenBars ??= new TenBars(this) : null;

    protected virtual bool HasTenBars => false;

    /// <summary>Which of the ten bars is being emptied. A hit that breaks into another finds it full, however deep it went.</summary>
    public sealed class TenBars(BossAction boss)
    {
        private const int Count = 10;
        private const float SecondsOfChange = 0.5f;

        /// <summary>0 is the first, the full one.</summary>
        public int phaseCurrent { get; private set; }

        /// <summary>Bars left, the shown one included.</summary>
        public int numberPhaseRemain => boss.numberHealbar;

        private long OneBar => boss.maxHP / Count;

        public int GetCurrentPhase() => phaseCurrent = Math.Clamp(Count - 1 - (OneBar > 0 ? (int)Math.Min(boss.currentHP / OneBar, Count) : 0), 0, Count - 1);

        /// <summary>True when its health now stands in another bar.</summary>
        public bool CheckChangeHealbar()
        {
            var before = phaseCurrent;
            return GetCurrentPhase() != before;
        }

        /// <summary>Shows another bar, full.</summary>
        public void Reset() => _ = boss.Run(ChangeHeal());

        public IEnumerator ChangeHeal()
        {
            UpdateDataPhase();
            yield return Wait.Seconds(SecondsOfChange);
        }

        public void UpdateDataPhase()
        {
            boss.numberHealbar = Count - phaseCurrent;
            boss.currentHpPhase = boss.maxHpPhase = OneBar;
        }

        internal void Show()
        {
            boss.SplitIntoBars(Count);
            phaseCurrent = 0;
        }

        /// <summary>Its health was set by something else than a hit: the bar shows what is really left of it.</summary>
        internal void Recount()
        {
            GetCurrentPhase();
            UpdateDataPhase();
            boss.currentHpPhase = Math.Clamp(boss.currentHP - (numberPhaseRemain - 1) * OneBar, 0, OneBar);
        }
    }
}
