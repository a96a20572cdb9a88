/*
 * Loads the chapter's picture while the window is held back by StoryReader, and sets its texts on
 * opening. OpenWinodw must fill the texts before it calls the base method, which starts
 * StorySetting.
 */
using T.SubId;

namespace ForemostUI;

/// Shows a chapter of the main story: a picture and a text.
public sealed class ScenarioWindow() : StoryReader(T.Story.Type.Main)
{
    const float PictureHeight = 434, MaxTextHeight = 440;

    Image _image;
    Label _title;
    Paragraph _text;
    Scroll _tf;

    protected override Element Layout() => Window(_title = Heading(), CloseBtn, [
        _image = Image().Tall(PictureHeight),
        Card([_tf = Scroll([_text = Paragraph().ToLeft()]).UpTo(MaxTextHeight)]),
    ]);

    protected override void OpenWinodw()
    {
        // Opening is enough to mark a main chapter as read; a side story must be finished.
        SetRead();
        _title.Text = Say(LangStory.MainTitle, Chapter);
        _text.Text = Say(LangStory.MainScript, Chapter);
        _tf.Offset = 0;
        base.OpenWinodw();
    }

    protected override IEnumerator<Pause> StorySetting()
    {
        var id = Api.Id.MainStoryResourceId(Chapter);
        yield return Start(WaitForPictures([R.LoadResource.MainStorySpriteRequest(id)]));
        yield return Start(AssetBundleManager.SetScenarioSpriteToImage(id, _image));
    }
}
