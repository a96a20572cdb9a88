using T.Db.Story;
using T.Story;
using T.SubId;
using Unit = T.Unit.Type;

namespace ForemostUI;

/// Shows a side story as a dialogue. Only the current speaker is visible, on the left or on the right.
/// A touch completes the line or shows the next one. A touch after the last line marks the story as read.
public sealed partial class StoryWindow() : StoryReader(T.Story.Type.Sub)
{
    readonly Element[] _charactorsPos = new Element[2], _namePos = new Element[2];
    readonly Image[] _shadows = new Image[2], _charactors = new Image[2], _faces = new Image[2];
    readonly Label[] _name = new Label[2];

    Image _background;
    Label _place;
    Paragraph _script;
    TwinkleText _arrow;

    readonly Clip[] _appearClips = new Clip[2];

    SubFilm _film;
    int _scriptIndex, _speaker;

    /// _isDisplaying: a line is appearing letter by letter. _interrupt: the rest of the line is shown at once.
    bool _isDisplaying, _interrupt;

    /// The pictures of each character, indexed by expression.
    readonly List<Sprite?[]> _chractors = [];

    protected override void OnCreate()
    {
        for (var side = 0; side < _appearClips.Length; side++) _appearClips[side] = Motion.Pop(_charactorsPos[side], .94f, .2f);
    }

    protected override void OpenWinodw()
    {
        G.StoryView = true;
        _film = DataBase.Story.GetSubPart().Films[Chapter];
        base.OpenWinodw();
        Api.Events.AddEvent(E.UpdateStoryStatus.GetFromPool(true));
    }

    protected override IEnumerator<Pause> StorySetting()
    {
        _chractors.Clear();
        foreach (var character in _film.Characters)
        {
            yield return Utl.Resource.UnitLoadResource.LoadStorySprite(character.UnitType, character.UnitIndex, costume: 0);
            _chractors.Add([.. Utl.Resource.UnitLoadResource.StorySprite]);
        }
        var land = Api.Id.ComicStoryBgResourceId(_film.BgIndex);
        var faces = _film.Scripts.Where(static line => line.CharacterIndex >= 0)
            .SelectMany(line => new[] { _chractors[line.CharacterIndex][0], _chractors[line.CharacterIndex][(int)line.Face] });
        yield return Start(WaitForPictures([R.LoadResource.BgSpriteRequest(land), .. faces.Distinct()]));
        yield return Start(AssetBundleManager.SetComicStoryBgSpriteToImage(land, _background));
        _place.Text = Say(LangStory.SubPlace, _film.TitleId);
        _scriptIndex = 0;
        _speaker = -1;
        Start(DisplayScript());
    }

    IEnumerator<Pause> DisplayScript()
    {
        var line = _film.Scripts[_scriptIndex];
        AlignView(line);
        ScriptSetting(false);
        _script.Text = Say(LangStory.SubScript, line.TextIndex + (_film.TitleId - 1) * C.Story.SubScriptTerm);
        _script.VisibleLetters = 0;
        // Counts the letters by time, because several of them may appear in one frame.
        float typed = 0;
        while (_script.VisibleLetters < _script.LetterCount)
        {
            yield return Pause.Frame;
            typed += Clock.RealDelta / C.Story.TextDelay;
            _script.VisibleLetters = _interrupt ? _script.LetterCount : int.Min((int)typed, _script.LetterCount);
        }
        ScriptSetting(true);
        _scriptIndex++;
    }

    void ScriptSetting(bool isWhole)
    {
        _isDisplaying = !isWhole;
        _interrupt = isWhole;
        _arrow.Enabled = isWhole;
        _arrow.TextView(isWhole);
    }

    /// Shows the speaker of the line on the correct side, with the correct expression. Some lines have no speaker.
    void AlignView(Script line)
    {
        var side = (int)line.Align;
        for (var i = 0; i < _charactorsPos.Length; i++) _charactorsPos[i].Shown = _namePos[i].Shown = i == side && line.CharacterIndex >= 0;
        var isNew = line.CharacterIndex != _speaker;
        _speaker = line.CharacterIndex;
        if (_speaker < 0) return;
        if (isNew) _appearClips[side].Play();
        var (character, faces) = (_film.Characters[line.CharacterIndex], _chractors[line.CharacterIndex]);
        _charactors[side].Picture = _shadows[side].Picture = faces[0];
        _name[side].Text = character.UnitType switch
        {
            Unit.마스터 => Say(LangMaster.Name, character.UnitIndex),
            Unit.스토리 => Say(LangStory.Name, character.UnitIndex),
            _ => Say(LangGuardian.Name, character.UnitIndex),
        };
        _charactorsPos[side].Object.SetAngles(0, line.Rotate == RotateType.Reverse ? C.Story.Right : C.Story.Left, 0);
        _faces[side].Enabled = line.Face != FaceType.Standard;
        if (line.Face == FaceType.Standard) return;
        _faces[side].Picture = faces[(int)line.Face];
        Api.Events.AddEvent(E.StopVoice.GetFromPool(VoiceType.Emotion));
        Api.Events.AddEvent(E.PlayVoice.GetFromPool(VoiceType.Emotion, character.UnitType, character.UnitIndex, (int)line.Face));
    }

    void PanelClick()
    {
        if (_isDisplaying && _interrupt) return;
        if (!_isDisplaying && _scriptIndex >= _film.Scripts.Length)
        {
            SetRead();
            CloseBtn();
            return;
        }
        Api.Popup.Click();
        if (_isDisplaying) _interrupt = true;
        else Start(DisplayScript());
    }

    protected override void CloseThisWindow()
    {
        Api.Events.AddEvent(E.UpdateStoryStatus.GetFromPool(false));
        base.CloseThisWindow();
        G.StoryView = false;
    }
}
