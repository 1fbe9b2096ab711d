/*
 * Strings the horned toad's attack clips together: a method shows one clip and names the method
 * that follows, until PlayAnimIdle closes the chain. Boss and shadow get an empty subclass each,
 * so a timing changed in ToadFront changes both.
 */
#pragma warning disable CS8981 // Templates and old levels know the shadow by these names.
namespace Quorvel.Game.Bosses
{
    /// <summary>The horned toad's animations, and its shadow's.</summary>
    public abstract class ToadFront : ChainFront
    {
        private const float SecondsBeforeBlow = 0.2f;

        public void PlayAnimAttack3Start() => Chain("Attack_3_Start", 0.5f, 2, PlayAnimAttack3Loop);

        public void PlayAnimAttack3Loop() => Chain("Attack_3_Loop", 0.5f, 8, PlayAnimAttack3End, loops: true);

        public void PlayAnimAttack3End() => Chain("Attack_3_End", 0.5f, 2, PlayAnimIdle);

        public void PlayAnimAttack4L() => Chain("Attack_4_L", 0.5f, 2, PlayAnimIdle);

        public void PlayAnimAttack4R() => Chain("Attack_4_R", 0.5f, 2, PlayAnimIdle);

        public void PlayAnimAttack5Start()
        {
            Show("Attack_5_Start", 1);
            // Waits half of what SecondsOf gives, plus 0.2: a clip of 1 second hands over after
            // 0.7.
            _ = Run(Then(SecondsOf("Attack_5_Start") / 2 + SecondsBeforeBlow, PlayAnimAttack5End));
        }

        public void PlayAnimAttack5End() => Chain("Attack_5_End", 1, 1, PlayAnimIdle);

        public void PlayAnimDie() => Die("Die", 0.25f, SecondsOf("Die") * 4, loops: true);

        protected override void OnComplete(string nameAnim)
        {
            // No chain here leads Attack_2 back to idle, so its completion has to.
            if (nameAnim == "Attack_2") PlayAnimIdle();
        }
    }
}

namespace GAME_ZIZUR._7Zelto.Scripts.Boss9
{
    public sealed class BossChangeAnim : ToadFront;
}

namespace GAME_ZIZUR._7Zelto.Spines.Shadow
{
    public sealed class animshadow : ToadFront;
}
