using T.Map.Stage;
using Lesson = KZ.Tutorial.Tutorial;

namespace KZ.UI;

// What brings lessons.
partial class UIKZMgr
{
    const int GuardianStage = 5, StarStage = 3;

    void RegisteEvent() => new global::T.GameObjectEvents(this, 0)
        .Registe((E.UpdateSceneStart e) => { if (e.IsUpdateType && Dq.Starter.GetStartStep() == Dq.StartStep.Step11_CompleteAll) SetDefaultTutorialMessage(true); })
        .Registe((E.ShowTutorial e) => SetTutorial(e.Type_v2))
        .Registe<E.UpdateStageStatus>(OnStage)
        .Registe<E.UpdateAreaStatus>(OnArea)
        .EndRegiste();

    void OnStage(E.UpdateStageStatus e)
    {
        _stage = e.CurrentStage;
        if (e.RemakeStageKind != RemakeStageKind.GameStart && _stage <= LastBasicStage && Dq.Game.F.IsTutorialLock()) SetDefaultTutorialMessage(true);
    }

    /// The road itself teaches a new player, a lesson at a time.
    void OnArea(E.UpdateAreaStatus e)
    {
        if (e.MoveAreaKind == MoveAreaKind.GameStart || _focusTutorial != Lesson.None || _asked.Count > 0) return;
        var isBoss = e.CurrentArea >= FirstBossArea;
        if (!isBoss && CanResume(_interrupted)) SetTutorial(_interrupted);
        else if (_stage is > LastBasicStage or StarStage || UserData.ServerValue.RebirthCount > 0) return;
        else if (isBoss) SetTutorial(_stage == GuardianStage ? Lesson.Step_5_가디언_획득_및_안내 : Lesson.Step_4_보스안내);
        else SetTutorial(IsDoneTutorial(Lesson.Step_2_골드_및_골드_보관함_안내) ? Lesson.Step_3_피렐_육성_안내 : Lesson.Step_2_골드_및_골드_보관함_안내);
    }

    /// The others have a sign that comes again, or has lost its use.
    static bool CanResume(Lesson lesson) => lesson is not (Lesson.None or Lesson.Step_4_보스안내 or Lesson.Step_5_가디언_획득_및_안내 or Lesson.Step_7_슈팅스타 or Lesson.Step_19_나자르) && !s_windows.ContainsKey(lesson);
}
